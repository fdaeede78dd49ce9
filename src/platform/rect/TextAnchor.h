#pragma once

#include "platform/rect/LayoutGroup.h"

// The position of a text in its box, such as TextAnchor::MiddleLeft.
using TextAnchor = LayoutGroup::Alignment;
