#pragma once

// What a parameter says. The members come from resources/revit/.
enum class BuiltInParameter {
#define MEMBER(Name, Number) Name = Number,
#include <revit/BuiltInParameter.list>
#undef MEMBER
};
