#pragma once

#include "planned/bimkit/rows/ui_item_fade.h"

#include <memory>

namespace ui_corvane {

class ui_toggle_group;

// A row that can be selected. The derived classes show the selection in different ways.
class ui_toggle : public ui_item_fade {
    Q_OBJECT

public:
    ui_toggle() = default;

    Event<ui_toggle *> OnValueChanged; // after a tap
    void RemoveAllListeners() override;

    bool IsSelect() const { return m_isSelect; }
    void SetIsSelect(bool select); // ignores the rules of the group

    std::shared_ptr<ui_toggle_group> Group() const { return m_group; }
    void SetGroup(const std::shared_ptr<ui_toggle_group> &group);

    struct Attribute : ui_item_fade::Attribute {
        static AttributeOption OnValueChanged(const std::function<void(ui_toggle *)> &Action)
        {
            return {104, &ui_toggle::OnValueChanged, Action};
        }
    };

protected:
    explicit ui_toggle(bool select) : m_isSelect(select) {}
    void tapped() override;
    void onDestroy() override;
    virtual void PlayAnim() {}

private:
    std::shared_ptr<ui_toggle_group> m_group;
    bool m_isSelect = false;
};

} // namespace ui_corvane
