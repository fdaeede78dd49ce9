#pragma once

namespace ui_corvane {

class ui_bim;

// Lets one widget of the kit at a time be touched, unless ui_bim::MultiTouch is on. What is pressed tells it.
class PressGuard {
public:
    bool down(const ui_bim *widget); // false: another one has the touch
    bool up();                       // true: the touch was this one's, and a click may follow
    bool leave();
    bool click(); // whether it counts
    void giveBack();

private:
    bool m_holds = false;
    bool m_released = false;
};

} // namespace ui_corvane
