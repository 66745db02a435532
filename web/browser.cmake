# The browser's stand-ins for what pkg-config finds on a desktop; web/build.sh has built them.
set(WEB_LIBRARIES $ENV{LUMINTALE_WEB}/build CACHE PATH "Where they are")
function(add_web_libraries name)
  add_library(PkgConfig::${name} INTERFACE IMPORTED)
  target_include_directories(PkgConfig::${name} INTERFACE ${WEB_LIBRARIES}/include ${WEB_LIBRARIES}/include/SDL2 ${WEB_LIBRARIES}/include/harfbuzz)
  list(TRANSFORM ARGN PREPEND ${WEB_LIBRARIES}/lib)
  list(TRANSFORM ARGN APPEND .a)
  target_link_libraries(PkgConfig::${name} INTERFACE ${ARGN})
endfunction()
add_web_libraries(PATTERNS pcre2-8)
add_web_libraries(NETWORK sodium z)
add_web_libraries(WINDOW SDL2 harfbuzz freetype z)

set(BUILD_TESTING OFF)
include_directories(BEFORE SYSTEM web/include)
add_compile_options(-O2 -fwasm-exceptions)
# What the page publishes names no folder of whoever built it.
add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}/= -ffile-prefix-map=$ENV{LUMINTALE_WEB}/=)
add_link_options(-O1 -fwasm-exceptions -sMIN_WEBGL_VERSION=2 -sMAX_WEBGL_VERSION=2 -sALLOW_MEMORY_GROWTH=1
  -sFETCH=1 -sFETCH_SUPPORT_INDEXEDDB=0 -sFORCE_FILESYSTEM=1 -sDEFAULT_LIBRARY_FUNCS_TO_INCLUDE=@${CMAKE_SOURCE_DIR}/web/functions.txt)

# What web/tests.sh runs: the tests that roll by a seed, and whole runs. Node gives them the files of
# this machine.
if(EXISTS /usr/src/googletest)
  add_subdirectory(/usr/src/googletest googletest EXCLUDE_FROM_ALL)
  file(GLOB_RECURSE seed_tests tests/run/*.cpp tests/charm/*.cpp)
  add_executable(seed_tests EXCLUDE_FROM_ALL tests/base/random_test.cpp ${seed_tests})
  target_link_libraries(seed_tests PRIVATE gtest_main)
  target_precompile_headers(seed_tests PRIVATE <gtest/gtest.h> <nlohmann/json.hpp>)
  add_executable(seed_runs EXCLUDE_FROM_ALL tools/profile_soak.cpp)
  foreach(program seed_tests seed_runs)
    target_include_directories(${program} PRIVATE tests tools)
    target_link_libraries(${program} PRIVATE players)
    target_link_options(${program} PRIVATE -sNODERAWFS=1 -sEXIT_RUNTIME=1)
  endforeach()
endif()
