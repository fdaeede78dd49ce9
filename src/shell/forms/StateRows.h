#pragma once

#include "shell/forms/Form.h"

// The rows of a form that say whether something is wrong, and if so what.
class StateRows {
public:
    // The labels of both rows, and the causes as they are stored.
    StateRows(FormRows &form, SubPage &page, const QString &State, const QString &Cause,
              const QStringList &Causes);
    Q_DISABLE_COPY_MOVE(StateRows)

    static QString Shown(const QString &cause); // as the user reads it

    void AddRow(Node *row); // one more that is only seen while something is wrong

    bool isNormal() const { return m_isNormal; }
    int causeIndex() const { return m_cause; } // 0 while all is well
    QString cause() const { return m_isNormal ? QString() : m_causes[m_cause]; }

private:
    void setNormal(bool normal);
    void choose(int cause);

    const QStringList m_causes;
    QStringList m_shown;
    bool m_isNormal = true;
    int m_cause = 0;
    UITextTextXL *m_causeRow;
    QList<Node *> m_rows; // only seen while something is wrong
};
