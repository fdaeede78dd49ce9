#pragma once

#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"
#include "ui/widgets/buttons/UIStatusBarItem_Text.h"

// Puts a button into the shown region's header, in place of one with the same key.
class HeaderButton {
public:
    static UIStatusBarItem_Icon *AddIcon(const QString &Key, const QString &Icon,
                                         const std::function<void()> &OnClick);
    static UIStatusBarItem_Text *AddText(const QString &Key, const QString &Text, // translated here
                                         const std::function<void()> &OnClick, bool Interactable = true);
};
