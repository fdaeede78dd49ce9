/*
 * Declares a row that holds an on/off state and draws it with a track, a circle and a label.
 * SetIsOn is the common path for taps and code, but the event comes from the tap handler alone.
 */
#pragma once

#include "planned/bimkit/rows/ui_item_fade.h"

namespace ui_corvane {

// A row with a switch.
class ui_item_switch : public ui_item_fade {
    Q_OBJECT
    Q_PROPERTY(Node *track MEMBER m_track)
    Q_PROPERTY(Node *circle MEMBER CircleRT)
    Q_PROPERTY(ui_corvane::ui_fix_text *state MEMBER Text)

public:
    Event<bool> OnValueChanged; // after a tap

    bool isOn() const { return m_isOn; }
    void SetIsOn(bool on);

    struct Attribute : ui_item_fade::Attribute {
        // Sets the switch's state, not a text.
        static AttributeOption text(bool on) { return {0, &ui_item_switch::SetIsOn, on}; }
        static AttributeOption OnValueChanged(const std::function<void(bool)> &Action)
        {
            return {1, &ui_item_switch::OnValueChanged, Action};
        }
    };

protected:
    void onCreate() override;

private:
    void showState();

    Node *m_track = nullptr, *CircleRT = nullptr;
    ui_fix_text *Text = nullptr;
    // Changes at once, before the slide ends.
    bool m_isOn = false;
};

} // namespace ui_corvane
