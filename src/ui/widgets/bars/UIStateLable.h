#pragma once

#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/selectors/QuickViewGrid.h"
#include "ui/widgets/selectors/TickBox.h"

// The head of a checklist, with its name, states and a check box for all rows.
class UIStateLable : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(TickBox *check MEMBER CheckTGG)
    Q_PROPERTY(Node *label MEMBER TXT)
    Q_PROPERTY(Node *quickViews MEMBER m_quickViews)

public:
    struct Arguments {
        QString Text = {}; // can have the app's tags
        ::QuickViews QuickViews = {};
        std::function<void(bool)> OnValueChanged = {}; // if null, there is no check box
    };
    static UIStateLable *Load(const Arguments &arguments);

    QString Text() const;
    void SetText(const QString &text);
    void SetQuickViews(const ::QuickViews &views); // no effect if it was created without states
    void SetOnValueChanged(const std::function<void(bool)> &OnValueChanged);

    // Sets the combined state of the rows. A change to None or Tick calls the callback of the box, as a tap
    // does.
    void SetStatus(TickBox::Mark state);

private:
    TickBox *CheckTGG = nullptr;
    Node *TXT = nullptr;
    Node *m_quickViews = nullptr;
};
