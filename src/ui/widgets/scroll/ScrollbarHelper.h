#pragma once

#include "platform/input/ScrollView.h"

// Shows where a long page stands while it moves, and fades away once it rests. Its node lies over the edge of
// a scroll view and holds the handle.
class ScrollbarHelper : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *handle MEMBER m_handle)

public:
    bool Visible() const { return m_visible; }
    void SetVisible(bool visible);
    std::function<void(bool)> OnVisible; // it came or went

protected:
    void onStart() override;
    void onFrame() override;

private:
    double value() const { return m_view->normalizedPosition().y(); }
    void placeHandle();

    Node *m_handle = nullptr;
    ScrollView *m_view = nullptr;
    bool m_visible = true;
    double m_previous = 0; // the value of the frame before
    double m_time = 0;     // since the last look whether it rests
};
