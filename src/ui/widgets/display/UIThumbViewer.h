/*
 * Wraps a scroll view whose content node takes the photos. Any widget can be added, since only its
 * node is moved.
 */
#pragma once

#include "platform/input/ScrollView.h"
#include "ui/widgets/TessaroUIBase.h"

// A row of photos that scrolls sideways.
class UIThumbViewer : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static UIThumbViewer *Load() { return UIBase::Load<UIThumbViewer>(); }

    ScrollView *SR() const { return node()->component<ScrollView>(); }
    void AddChild(const UIBase *photo) { photo->node()->setParentNode(SR()->content()); }
};
