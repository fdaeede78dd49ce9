#pragma once

#include "planned/bimkit/pages/ui_group.h"

namespace ui_corvane {

// A collapsible group.
class ui_group_fold : public ui_group {
    Q_OBJECT
    Q_PROPERTY(Node *button MEMBER MinButton)
    Q_PROPERTY(Node *arrow MEMBER ArrowRT)

public:
    bool IsOpen() const { return m_isOpen; }
    void SetIsOpen(bool open);

    struct Attribute : ui_group::Attribute {
        static AttributeOption IsOpen(bool open) { return {32, &ui_group_fold::SetIsOpen, open}; }
    };

protected:
    void onCreate() override;

private:
    Node *MinButton = nullptr, *ArrowRT = nullptr;
    bool m_isOpen = true;
};

} // namespace ui_corvane
