#pragma once

#include "shell/forms/Form.h"

// The rows of a form for a state, normal or not, and its cause.
class StateRows {
public:
    // `State` and `Cause` are labels, `Causes` the untranslated values.
    StateRows(FormRows &form, SubPage &page, const QString &State, const QString &Cause,
              const QStringList &Causes);
    Q_DISABLE_COPY_MOVE(StateRows)

    static QString Shown(const QString &cause); // translates a cause

    void AddRow(Node *row); // adds a row that is hidden while the state is normal

    bool isNormal() const { return m_isNormal; }
    int causeIndex() const { return m_cause; } // 0 if the state is normal
    QString cause() const { return m_isNormal ? "" : m_causes[m_cause]; }

private:
    void setNormal(bool normal);
    void choose(int cause);

    const QStringList m_causes;
    QStringList m_shown;
    bool m_isNormal = true;
    int m_cause = 0;
    UITextTextXL *m_causeRow;
    QList<Node *> m_rows; // rows that are hidden while the state is normal
};
