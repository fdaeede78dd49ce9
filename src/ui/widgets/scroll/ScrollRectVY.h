#pragma once

#include "platform/input/ScrollView.h"

// The scroll view for strips inside a page. Reports the direction of a drag at its end.
class ScrollRectVY : public ScrollView {
    Q_OBJECT

public:
    enum class DragEnum { None, Horizontal, Vertical }; // None if there is no outer scroll view

    ScrollView *Parent() const { return outer(); }
    std::function<void(const PointerEvent &, DragEnum)> OnEndDrag_Custom; // called with the last movement

    void onDrag(const PointerEvent &event) override;
    void onEndDrag(const PointerEvent &event) override;

private:
    QPointF m_last;
};
