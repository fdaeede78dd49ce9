#pragma once

#include "platform/tree/Component.h"

class InputField;

// Checks the e-mail address in the field on its node. A valid one becomes green and lower-case, any other
// text red.
class EmailFilter : public Component {
    Q_OBJECT

public:
    static bool IsValidEmail(const QString &text);
    QString ProcessText(const QString &text); // updates the field and returns its new text

protected:
    void onCreate() override;

private slots:
    void takeText();

private:
    InputField *m_field = nullptr;
};
