#pragma once

// Everything that a screen needs, for its source file. Headers include only what they name.

#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/ElementTweens.h"
#include "engine/ui/ElementTypes.h"
#include "engine/ui/ImageElement.h"
#include "engine/ui/IntegerField.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/RadialProgress.h"
#include "engine/ui/RadioGroup.h"
#include "engine/ui/Ref.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
