#pragma once

#include "platform/tree/Component.h"

class InputField;

// Shows in the field on its node whether an e-mail address is valid: green and in small letters, or red.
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
    InputField *m_field = nullptr;
};
