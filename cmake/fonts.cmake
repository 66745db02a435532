# The game's fonts stand beside its programs, with their licences.
set(FONT_SOURCES
  opentype/mplus/Mplus1-Medium.otf
  opentype/mplus/Mplus1-Bold.otf
  opentype/mplus/Mplus1-ExtraBold.otf
  opentype/mplus/Mplus1-Black.otf
  opentype/noto/NotoSansCJK-Regular.ttc
  opentype/noto/NotoSansCJK-Bold.ttc
  truetype/dejavu/DejaVuSans.ttf
  truetype/reggae/ReggaeOne-Regular.ttf)
foreach(font ${FONT_SOURCES})
  file(COPY /usr/share/fonts/${font} DESTINATION ${CMAKE_BINARY_DIR}/fonts)
endforeach()
foreach(package fonts-mplus fonts-noto-cjk fonts-dejavu-core fonts-reggae)
  configure_file(/usr/share/doc/${package}/copyright ${CMAKE_BINARY_DIR}/fonts/${package}.txt COPYONLY)
endforeach()
