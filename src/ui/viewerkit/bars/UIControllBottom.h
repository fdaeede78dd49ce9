#pragma once

#include "platform/data/OrderedMap.h"
#include "ui/scaling/Hippo.h"
#include "ui/viewerkit/bars/UIGroupBTN.h"

// The bar at the bottom of a scroll page. It shows one of its groups of buttons: at first the one without a
// key.
class UIControllBottom : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    enum class FadeEnum { FadeIn, FadeOut };

    Ref<Hippo> RefHippo; // of the scroll view above the bar: ends where the bar begins

    // A key that is taken keeps its group, and the new one stays without a parent. Without a key it takes the
    // place of the one before.
    void AddChild(UIGroupBTN *Group, const QString &Key = {});
    void Fade(FadeEnum Fade, const QString &Key = {});

private:
    void showGroup();

    TextMap<Ref<UIGroupBTN>> m_groups;
    std::optional<QString> m_shown = "";
};
