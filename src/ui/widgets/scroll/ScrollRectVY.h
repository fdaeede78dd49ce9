#pragma once

#include "platform/input/ScrollView.h"

// The strips inside a page scroll with it. It tells which way a finger went that let go.
class ScrollRectVY : public ScrollView {
    Q_OBJECT

public:
    enum class DragEnum { None, Horizontal, Vertical }; // none unless it stands in another scroll view

    ScrollView *Parent() const { return outer(); }
    std::function<void(const PointerEvent &, DragEnum)> OnEndDrag_Custom; // with the last movement

    void onDrag(const PointerEvent &event) override;
    void onEndDrag(const PointerEvent &event) override;

private:
    QPointF m_last;
};
