#pragma once

#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

class InputField;

// A search field in a control bar, with a search button and a close button.
class UISearchGroup : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    std::function<void(const QString &)> OnClick_SearchBTN; // also called by the Done key of the keyboard
    std::function<void()> OnClick_CloseBTN;                 // called after the field was cleared

protected:
    void onCreate() override;

private:
    void search() const;
    InputField *Search() const;
};
