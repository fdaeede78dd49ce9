#pragma once

namespace ui_corvane {

class ui_bim;

// Ensures that only one widget of the kit is touched at a time, unless ui_bim::MultiTouch is on. Called by
// everything that can be pressed.
class PressGuard {
public:
    bool down(const ui_bim *widget); // false if another widget is being touched
    bool up();                       // true if this widget was touched; a click may follow
    bool leave();
    bool click(); // true if the click is valid
    void giveBack();

private:
    bool m_holds = false;
    bool m_released = false;
};

} // namespace ui_corvane
