#pragma once

#include "platform/input/Button.h"

// The paging bar below a page. It only raises events, and the page loads the rows.
class InfoCtrl : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *txt MEMBER TXT)
    Q_PROPERTY(Button *leftBTN MEMBER LeftBTN)
    Q_PROPERTY(Button *rightBTN MEMBER RightBTN)

public:
    // Returns null and logs a warning unless From <= Focus <= To. Focus is updated before the callbacks.
    static InfoCtrl *Load(const QString &Text, int From, int To, int Focus,
                          std::function<void()> OnClick_LeftBTN, std::function<void()> OnClick_RightBTN);

    static InfoCtrl *Of(const Node *page);       // the bar of a page; null if it has none
    static void Hang(Node *page, InfoCtrl *bar); // replaces an earlier bar; null removes it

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
    void tellStrip() const; // makes the strip leave room for the bar

    Node *TXT = nullptr;
    Button *LeftBTN = nullptr;
    Button *RightBTN = nullptr;
};
