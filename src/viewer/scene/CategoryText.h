/*
 * Names a category by the dictionary's text for its index, or by its stored Name if that text is
 * empty.
 */
#pragma once

#include "bimkit/revit/BuiltInCategory.h"
#include "bimkit/revit/RevitDictionary.h"
#include "viewer/records/DB_v2Category.h"

inline QString CategoryText(const DB_v2Category &category)
{
    const QString label = RevitDictionary::GetText(BuiltInCategory(category.Index));
    return label.isEmpty() ? category.Name : label;
}
