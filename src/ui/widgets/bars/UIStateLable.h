#pragma once

#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/selectors/QuickViewGrid.h"
#include "ui/widgets/selectors/TickBox.h"

// The head of a check list: its name, its states and the box that stands for all of its rows.
class UIStateLable : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(TickBox *check MEMBER CheckTGG)
    Q_PROPERTY(Node *label MEMBER TXT)
    Q_PROPERTY(Node *quickViews MEMBER m_quickViews)

public:
    struct Arguments {
        QString Text = {}; // with the app's tags
        ::QuickViews QuickViews = {};
        std::function<void(bool)> OnValueChanged = {}; // without it there is no box
    };
    static UIStateLable *Load(const Arguments &arguments);

    QString Text() const;
    void SetText(const QString &text);
    void SetQuickViews(const ::QuickViews &views); // if it had some from the start
    void SetOnValueChanged(const std::function<void(bool)> &OnValueChanged);

    // How many of the rows are ticked. A box that has to change for it tells so, as after a tap.
    void SetStatus(TickBox::Mark state);

private:
    TickBox *CheckTGG = nullptr;
    Node *TXT = nullptr;
    Node *m_quickViews = nullptr;
};
