#pragma once

#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"
#include "ui/widgets/buttons/UIStatusBarItem_Text.h"

// Adds a button to the header of the current region and replaces one with the same key.
class HeaderButton {
public:
    static UIStatusBarItem_Icon *AddIcon(const QString &Key, const QString &Icon,
                                         const std::function<void()> &OnClick);
    static UIStatusBarItem_Text *AddText(const QString &Key, const QString &Text, // translated by AddText
                                         const std::function<void()> &OnClick, bool Interactable = true);
};
