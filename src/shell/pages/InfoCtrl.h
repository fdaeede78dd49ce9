#pragma once

#include "platform/input/Button.h"

// The paging bar that hangs below a page. It tells of the steps and loads nothing itself.
class InfoCtrl : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *txt MEMBER TXT)
    Q_PROPERTY(Button *leftBTN MEMBER LeftBTN)
    Q_PROPERTY(Button *rightBTN MEMBER RightBTN)

public:
    // Null, with a warning, unless From <= Focus <= To. The callbacks find Focus moved already.
    static InfoCtrl *Load(const QString &Text, int From, int To, int Focus,
                          std::function<void()> OnClick_LeftBTN, std::function<void()> OnClick_RightBTN);

    static InfoCtrl *Of(const Node *page);       // null without one
    static void Hang(Node *page, InfoCtrl *bar); // in place of an earlier one; null leaves none

    int From = 0;
    int To = 0;
    int Focus = 0;

protected:
    void onEnable() override { tellStrip(); }
    void onDisable() override { tellStrip(); }
    void onParentChange() override { tellStrip(); }

private:
    void step(int by, const std::function<void()> &OnClick);
    void Check();
    void tellStrip() const; // which leaves room for the bar

    Node *TXT = nullptr;
    Button *LeftBTN = nullptr;
    Button *RightBTN = nullptr;
};
