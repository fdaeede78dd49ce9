#pragma once

#include "bimkit/kit/ui_bim.h"
#include "platform/time/Event.h"

namespace ui_corvane {

// An icon in the bar at the bottom of a panel. When it fades out, the others close the gap.
class ui_icon_base : public ui_bim {
    Q_OBJECT

public:
    Event<> OnClick_BTN;
    void RemoveAllListeners() override { OnClick_BTN.clear(); }

    void SetIsVisible(bool visible) override;
    bool IconEnabled() const { return m_enabled; }
    void SetIconEnabled(bool enable);
    void Blink();

    struct Attribute : ui_bim::Attribute {
        static AttributeOption IconEnabled(bool enable)
        {
            return {202, &ui_icon_base::SetIconEnabled, enable};
        }
        static AttributeOption OnClick_BTN(const std::function<void()> &Action)
        {
            return {203, &ui_icon_base::OnClick_BTN, Action};
        }
    };

protected:
    void onCreate() override;

private:
    void requeue() const;

    bool m_enabled = true;
};

} // namespace ui_corvane
