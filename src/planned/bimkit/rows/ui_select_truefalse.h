#pragma once

#include "planned/bimkit/rows/ui_item_fade.h"
#include "platform/input/Toggle.h"

namespace ui_corvane {

// A question that can be answered with yes or no, or be open.
class ui_select_truefalse : public ui_item_fade {
    Q_OBJECT
    Q_PROPERTY(Toggle *yes MEMBER CheckTgg)
    Q_PROPERTY(Toggle *no MEMBER UncheckTgg)

public:
    enum class SELECT { uncheck, check, none };

    SELECT text() const;
    void SetText(SELECT answer);

    struct Attribute : ui_item_fade::Attribute {
        static AttributeOption text(SELECT answer) { return {200, &ui_select_truefalse::SetText, answer}; }
    };

private:
    Toggle *CheckTgg = nullptr, *UncheckTgg = nullptr;
};

} // namespace ui_corvane
