# The flex layout engine, compiled from the sources inside the npm package.
npm_package(YOGA_PACKAGE react-native 0.84.0
    09c05fb9c2c31f3f0c023431f641576ac62da5c9fcccfd586a95201ad032d29b116532d287017dc9e879f84ad28042b68175750824b3ee1a8266ac7578cc812c
    "package/ReactCommon/yoga/*" "package/LICENSE*")
file(GLOB_RECURSE YOGA_SOURCES ${YOGA_PACKAGE}/ReactCommon/yoga/yoga/*.cpp)
add_library(yoga STATIC ${YOGA_SOURCES})
target_include_directories(yoga SYSTEM PUBLIC ${YOGA_PACKAGE}/ReactCommon/yoga)
target_compile_options(yoga PRIVATE -w -O2)
