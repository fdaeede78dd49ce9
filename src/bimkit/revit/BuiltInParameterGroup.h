#pragma once

// The heading that a parameter stands under. The members come from resources/revit/.
enum class BuiltInParameterGroup {
#define MEMBER(Name, Number) Name = Number,
#include <revit/BuiltInParameterGroup.list>
#undef MEMBER
};
