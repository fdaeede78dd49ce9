#pragma once

#include "planned/ui/bars/UIGroupBTN.h"
#include "platform/data/OrderedMap.h"
#include "ui/scaling/Hippo.h"

// The bar at the bottom of a scroll page. It shows one of its groups of buttons, initially that without a
// key.
class UIControllBottom : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    enum class FadeEnum { FadeIn, FadeOut };

    Ref<Hippo> RefHippo; // the size of the scroll view above the bar, which is adapted when the bar appears
                         // or disappears

    // If the key is already in use, the new group isn't added. Without a key, it replaces the previous group
    // without a key.
    void AddChild(UIGroupBTN *Group, const QString &Key = {});
    void Fade(FadeEnum Fade, const QString &Key = {});

private:
    void showGroup();

    TextMap<Ref<UIGroupBTN>> m_groups;
    std::optional<QString> m_shown = "";
};
