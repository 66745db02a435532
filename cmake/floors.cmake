# Sources, tests and programs are found by folder: a new file needs no line here.

# add_floor(battle FOLDERS battle USES i18n) makes the library `battle` from src/battle, and the
# program `battle_tests` from tests/battle, whose tests CTest lists one by one. What only our own
# programs use lies in tools instead of src.
function(add_floor name)
  cmake_parse_arguments(FLOOR "" "" "FOLDERS;USES" ${ARGN})
  set(sources "")
  set(tests "")
  foreach(folder ${FLOOR_FOLDERS})
    set_property(GLOBAL PROPERTY floor_of_${folder} ${name})
    set(place src)
    if(NOT EXISTS ${CMAKE_SOURCE_DIR}/src/${folder})
      set(place tools)
    endif()
    file(GLOB_RECURSE found CONFIGURE_DEPENDS ${place}/${folder}/*.cpp ${place}/${folder}/*.c)
    list(APPEND sources ${found})
    file(GLOB_RECURSE found CONFIGURE_DEPENDS tests/${folder}/*.cpp)
    list(APPEND tests ${found})
  endforeach()

  if(sources)
    add_library(${name} STATIC ${sources})
    set(scope PUBLIC)
    precompile(${name} ${PRECOMPILED_${name}})
  else()
    add_library(${name} INTERFACE)
    set(scope INTERFACE)
  endif()
  target_include_directories(${name} ${scope} ${CMAKE_SOURCE_DIR}/${place})
  target_link_libraries(${name} ${scope} ${FLOOR_USES})

  if(tests AND BUILD_TESTING)
    add_executable(${name}_tests ${tests} tests/own_home.cpp)
    target_compile_options(${name}_tests PRIVATE -O0) # they are compiled more often than run
    precompile(${name}_tests
      ${PRECOMPILED_${name}} ${PRECOMPILED_${name}_TESTS} ${PRECOMPILED_TESTS})
    target_include_directories(${name}_tests PRIVATE tests)
    target_link_libraries(${name}_tests PRIVATE ${name} GTest::gtest_main)
    # Tests run from the root of the tree; they never see a display or a sound card, and each has a
    # player's folder of its own.
    gtest_discover_tests(${name}_tests
      DISCOVERY_MODE PRE_TEST
      DISCOVERY_TIMEOUT 60
      WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
      PROPERTIES TIMEOUT 300 ENVIRONMENT "SDL_VIDEODRIVER=offscreen;SDL_AUDIODRIVER=dummy")
  endif()
endfunction()

# Every source in the folder is a program of its own, named after its file and linked with the
# floors whose headers it includes.
function(add_programs folder)
  file(GLOB sources CONFIGURE_DEPENDS ${folder}/*.cpp)
  foreach(source ${sources})
    get_filename_component(program ${source} NAME_WE)
    add_executable(${program} ${source})
    target_include_directories(${program} PRIVATE ${folder})
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${source})
    file(STRINGS ${source} includes REGEX "^#include \"[a-z0-9_]+/")
    set(used_floors "")
    foreach(include ${includes})
      string(REGEX REPLACE "^#include \"([a-z0-9_]+)/.*" "\\1" used "${include}")
      get_property(floor GLOBAL PROPERTY floor_of_${used})
      if(floor)
        target_link_libraries(${program} PRIVATE ${floor})
        list(APPEND used_floors ${floor})
      endif()
    endforeach()
    # From above: the highest floor has compiled most of its headers.
    foreach(floor hands ui players meta run gallery)
      if(floor IN_LIST used_floors)
        reuse_precompiled(${program} ${floor})
        break()
      endif()
    endforeach()
  endforeach()
endfunction()

# The list of screens has a file for each room; these programs open what stands in it.
function(add_screen_samples)
  file(GLOB sources CONFIGURE_DEPENDS tests/samples/*.cpp)
  add_library(screen_samples OBJECT ${sources})
  target_include_directories(screen_samples PUBLIC tests)
  target_link_libraries(screen_samples PUBLIC makers)
  target_precompile_headers(screen_samples REUSE_FROM ui)
  foreach(program ${ARGN})
    if(TARGET ${program})
      target_link_libraries(${program} PRIVATE screen_samples)
    endif()
  endforeach()
endfunction()

# Runs a program of add_programs as one test: it fails by its exit code. What checks several things
# has a test for each, named after its first argument.
function(add_check program)
  if(TARGET ${program} AND BUILD_TESTING)
    set(name ${program})
    if(TEST ${program})
      string(REPLACE "--" "_" name ${program}${ARGV1})
    endif()
    add_test(NAME ${name} COMMAND ${program} ${ARGN} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
  endif()
endfunction()
