#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

// The base of widgets that are a single button.
class UIClickable : public TessaroUI::UIBase {
    Q_OBJECT

public:
    std::function<void()> OnClick;
    Button *BTN() const { return m_button.get(); }
    virtual void OnPointerClick();

protected:
    void onCreate() override;

private:
    Ref<Button> m_button;
};
