#pragma once

#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/display/Marked.h"

// The head of a record: two columns of two captions with their values.
class UIInfo : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(QQmlListProperty<Node> texts READ texts)
    Q_PROPERTY(Node *qr MEMBER QR)
    Q_PROPERTY(Node *del MEMBER DEL)

public:
    struct Arguments { // texts can have the app's tags
        QString TextL1 = {}, TextL2 = {}, TextL3 = {}, TextL4 = {};
        QString TextR1 = {};
        Marked TextR2 = {};
        QString TextR3 = {}, TextR4 = {};
    };
    static UIInfo *Load(const Arguments &arguments);

    enum Line { L1, L2, L3, L4, R1, R2, R3, R4 };
    QString Text(Line line) const;
    void SetText(Line line, const QString &text);
    void SetTextR2(const Marked &value);

private:
    QQmlListProperty<Node> texts() { return {this, &m_texts}; }

    QList<Node *> m_texts; // in the order of Line
    Node *QR = nullptr;
    Node *DEL = nullptr;
};
