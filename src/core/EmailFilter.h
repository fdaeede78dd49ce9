#pragma once

#include "tree/Component.h"

class QQuickItem;

// Shows whether the e-mail address in the text field on or below its node is valid: green and in small
// letters, or red.
class EmailFilter : public Component {
    Q_OBJECT

public:
    static bool IsValidEmail(const QString &text);
    QString ProcessText(const QString &text); // the text as the field shows it now

protected:
    void onCreate() override;

private slots:
    void takeText();

private:
    QQuickItem *m_field = nullptr;
};
