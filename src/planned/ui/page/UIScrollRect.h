#pragma once

#include "platform/input/ScrollView.h"

// The scroll view of a scroll page. It reports the direction of scrolling, and drags from the left edge of
// the screen, which can return to the previous page.
class UIScrollRect : public ScrollView {
    Q_OBJECT

public:
    enum class MoveEnum { none, Up, Down };

    std::function<void(Node *)> OnDrag_Custom; // called for each movement of a drag that scrolls the content
    std::function<void(Node *)> OnEndDrag_Custom; // called after a drag; the content may still move
    std::function<void(Node *)> OnValueChanged;   // called after scrolling, except at the lower end
    std::function<void()> OnMoveUpToDown;         // called while scrolling to the top
    std::function<void()> OnMoveDownToUp;         // called while scrolling to the bottom, from `Boundary` on
    double Boundary = 0;                          // distance from the top in pixels
    double DMoveUp = 0, DMoveDown = 0;          // minimum movement to report, relative to the whole distance
    std::function<void(bool)> OnVisible_Handle; // called when the scroll bar appears or disappears

    // Called for drags from the left edge of the screen. `dragging` is false when the finger is lifted. `x01`
    // is its horizontal position on the screen, from 0 to 1.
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
    std::optional<int> m_atEdge;    // pointer that was pressed at the left edge and hasn't moved yet
    std::optional<int> m_goingBack; // pointer of the current drag from the edge
};
