#pragma once

#include "platform/input/ScrollView.h"

// A scroll bar that is visible while a long page scrolls. Its node is at the edge of a scroll view and
// contains the handle.
class ScrollbarHelper : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *handle MEMBER m_handle)

public:
    bool Visible() const { return m_visible; }
    void SetVisible(bool visible);
    std::function<void(bool)> OnVisible; // called when it appears or disappears

protected:
    void onStart() override;
    void onFrame() override;

private:
    double value() const { return m_view->normalizedPosition().y(); }
    void placeHandle();

    Node *m_handle = nullptr;
    ScrollView *m_view = nullptr;
    bool m_visible = true;
    double m_previous = 0; // value in the previous frame
    double m_time = 0;     // seconds since the last check for movement
};
