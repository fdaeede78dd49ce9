#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

class Label;

// A month, quarter, half year or year that can be selected.
class PeriodCell : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *label MEMBER m_label)
    Q_PROPERTY(bool isOn READ isOn NOTIFY isOnChanged)

public:
    static PeriodCell *Load(const std::function<void()> &OnClick);

    void Show(const QString &text, bool on);
    Label *Words() const;
    bool isOn() const { return m_on; }

signals:
    void isOnChanged();

private:
    Node *m_label = nullptr;
    bool m_on = false;
};
