#pragma once

#include "platform/rect/LayoutGroup.h"

// Where a text stands in its box: TextAnchor::MiddleLeft.
using TextAnchor = LayoutGroup::Alignment;
