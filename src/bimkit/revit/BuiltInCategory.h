#pragma once

// What a part of the building is. The members come from resources/revit/.
enum class BuiltInCategory {
#define MEMBER(Name, Number) Name = Number,
#include <revit/BuiltInCategory.list>
#undef MEMBER
};
