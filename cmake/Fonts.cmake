# The game's fonts, copied beside the other assets: one family in four weights, and a font of emoji.
npm_package(ROUNDED_FONT @expo-google-fonts/m-plus-rounded-1c 0.4.4
    a8697e84840bcd52fbdecbe069392d28df00c90623631046dd6d9ac68c61a55a3f2a67080ab9d59601467ee734af77e5438289967bf550ace6628455eec3d1a4
    "package/400Regular/*.ttf" "package/500Medium/*.ttf" "package/700Bold/*.ttf" "package/800ExtraBold/*.ttf"
    "package/LICENSE*")
find_file(EMOJI_FONT NotoColorEmoji.ttf
    PATHS /usr/share/fonts/truetype/noto /usr/share/fonts/noto NO_DEFAULT_PATH REQUIRED)

set(font_files)
function(add_font source name)
    set(target ${GAME_ASSETS}/fonts/${name}.ttf)
    add_custom_command(OUTPUT ${target}
        COMMAND ${CMAKE_COMMAND} -E copy ${source} ${target}
        DEPENDS ${source} VERBATIM)
    set(font_files ${font_files} ${target} PARENT_SCOPE)
endfunction()
foreach(weight 400Regular 500Medium 700Bold 800ExtraBold)
    string(REGEX REPLACE "^[0-9]+" "" name ${weight})
    add_font(${ROUNDED_FONT}/${weight}/MPLUSRounded1c_${weight}.ttf MPLUSRounded1c-${name})
endforeach()
add_font(${EMOJI_FONT} NotoColorEmoji)
add_custom_target(fonts DEPENDS ${font_files})
add_dependencies(assets fonts)
