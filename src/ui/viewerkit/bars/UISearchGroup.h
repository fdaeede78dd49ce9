#pragma once

#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

class InputField;

// A box for a keyword in a control bar, with a button that searches and one that closes.
class UISearchGroup : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    std::function<void(const QString &)> OnClick_SearchBTN; // also when the keyboard says that it is done
    std::function<void()> OnClick_CloseBTN;                 // the box is empty then

protected:
    void onCreate() override;

private:
    void search() const;
    InputField *Search() const;
};
