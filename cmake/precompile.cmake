# Headers that nearly all sources of a target read are compiled once for it, which saves two thirds of
# the time. They do nothing else: a source still includes what it uses, a new header needs no line here,
# and the tree also builds with -D CMAKE_DISABLE_PRECOMPILE_HEADERS=ON.

set(PRECOMPILED algorithm functional map memory optional string unordered_map variant vector)
set(PRECOMPILED_base nlohmann/json.hpp)
set(PRECOMPILED_battle base/record.h battle/state/battle_core.h)
set(PRECOMPILED_run base/record.h run/rules/run_core.h)
set(PRECOMPILED_meta base/record.h profile/player_profile.h)
set(PRECOMPILED_kit kit/kit.h kit/widgets/particles_view.h)
set(PRECOMPILED_ui base/record.h profile/player_profile.h kit/kit.h kit/widgets/particles_view.h
  battle/battle_session.h ui/app.h ui/card/card_face.h)

# These floors need no more than the one below them has.
set(PRECOMPILED_BY_makers ui)
set(PRECOMPILED_BY_players meta)
set(PRECOMPILED_BY_hands ui)
set(PRECOMPILED_BY_gallery kit)
set(PRECOMPILED_BY_checks base)

# Tests read those of their floor, and these.
set(PRECOMPILED_TESTS gtest/gtest.h nlohmann/json.hpp)
set(PRECOMPILED_battle_TESTS battle/small_data.h)
set(PRECOMPILED_run_TESTS battle/small_data.h)

if(CMAKE_CXX_COMPILER_ID STREQUAL Clang AND NOT EMSCRIPTEN)
  set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include <PCH_HEADER>) # the form that ccache knows
endif()

# Takes what has been compiled for a floor.
function(reuse_precompiled target floor)
  if(PRECOMPILED_BY_${floor})
    set(floor ${PRECOMPILED_BY_${floor}})
  endif()
  target_precompile_headers(${target} REUSE_FROM ${floor})
endfunction()

# A target with few sources is quicker without.
function(precompile target)
  if(PRECOMPILED_BY_${target})
    reuse_precompiled(${target} ${target})
    return()
  endif()
  get_target_property(sources ${target} SOURCES)
  list(LENGTH sources count)
  if(count LESS 4)
    return()
  endif()
  set(headers ${PRECOMPILED} ${ARGN})
  # As <header>, and not for C.
  list(TRANSFORM headers REPLACE "(.+)" "$<$<COMPILE_LANGUAGE:CXX>:<\\1$<ANGLE-R>>")
  target_precompile_headers(${target} PRIVATE ${headers})
  # ccache reads this in place of the compiled headers, see tools/build.sh.
  file(WRITE ${CMAKE_BINARY_DIR}/CMakeFiles/${target}.dir/cmake_pch.hxx.pch.sum "${headers}")
endfunction()
