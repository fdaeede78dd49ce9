/*
 * Derives a category's display settings from the sets in CategoryLists and switches whole lists of
 * categories between the viewer's modes. The constructor stores the values for the plan and 3D
 * modes side by side. ChangeToMode() then copies those of one mode into Visible, Fade and
 * Clickable, so these three hold the current mode only. Load distance, load priority and Invisable
 * do not depend on the mode.
 */
#include "viewer/records/DB_v2Category.h"

#include "core/texts/Lexical.h"
#include "viewer/records/CategoryLists.h"

DB_v2Category::DB_v2Category(int category)
    : Index(category), Name(QString::number(category)), Visible(true), LoadDistance(1), AR_3D_Visible(true)
{
    const auto kind = BuiltInCategory(category);
    AR_Plan_Visible = CategoryLists::plan.contains(kind);
    AR_3D_Clickable = Clickable = AR_3D_Fade = Fade = CategoryLists::pickable.contains(kind);
    // A category in both sets counts as near. One in neither keeps distance factor 1 and the
    // default priority of 10.
    if (CategoryLists::near.contains(kind)) {
        LoadDistance = 0.5;
        LoadPriority = 7;
    } else if (CategoryLists::far.contains(kind)) {
        LoadDistance = 3;
        LoadPriority = 15;
    }
    if (CategoryLists::hidden.contains(kind)) {
        AR_3D_Visible = false;
        Invisable = true;
    }
}

DB_v2Category DB_v2Category::Others()
{
    DB_v2Category others;
    others.Index = -1;
    others.Name = Lexical::Instance()[Words::未分類];
    others.Visible = others.AR_Plan_Visible = others.AR_3D_Visible = true;
    others.LoadDistance = others.LoadPriority = 1;
    return others;
}

void DB_v2Category::ChangeToMode(IFC_Category_Mode mode, const List &categories)
{
    for (const auto &category : categories) {
        switch (mode) {
        case AR_Plan:
            category->Visible = category->AR_Plan_Visible;
            category->Fade = category->Clickable = false;
            break;
        case AR_3D:
            category->Visible = category->AR_3D_Visible;
            category->Fade = category->AR_3D_Fade;
            category->Clickable = category->AR_3D_Clickable;
            break;
        case WV:
            category->Visible = true;
            category->Fade = category->Clickable = false;
            break;
        }
    }
}
