#pragma once

#include "platform/input/ScrollView.h"

// The scroll view of a scroll page. It tells which way its content goes, and a finger that comes in from the
// left edge of the screen may lead back to an earlier page.
class UIScrollRect : public ScrollView {
    Q_OBJECT

public:
    enum class MoveEnum { none, Up, Down };

    std::function<void(Node *)> OnDrag_Custom;    // each step of a drag that moved the content
    std::function<void(Node *)> OnEndDrag_Custom; // the content may glide on
    std::function<void(Node *)> OnValueChanged;   // it stands elsewhere, but not at its lower end
    std::function<void()> OnMoveUpToDown;         // towards the top, and at the top
    std::function<void()> OnMoveDownToUp;         // towards the bottom, below the boundary
    double Boundary = 0;                          // pixels of the content that have left the view
    double DMoveUp = 0, DMoveDown = 0;            // least part of the whole way that is told
    std::function<void(bool)> OnVisible_Handle;   // the mark of the scroll bar came or went

    // The finger is down or was lifted, and how far across the screen it is, from 0 to 1.
    std::function<void(bool dragging, float x01, const PointerEvent &event)> OnDrag_Back;

    MoveEnum Move() const { return m_move; }

    void onBeginDrag(const PointerEvent &event) override;
    void onDrag(const PointerEvent &event) override;
    void onEndDrag(const PointerEvent &event) override;

protected:
    void onCreate() override;
    void onStart() override;
    void onDisable() override;

private:
    void follow();
    void tellBack(bool dragging, const PointerEvent &event) const;

    MoveEnum m_move = MoveEnum::none;
    double m_previous = 0;
    std::optional<int> m_atEdge;    // the finger that began there and may lead back
    std::optional<int> m_goingBack; // the one that does
};
