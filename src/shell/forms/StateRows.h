#pragma once

#include "shell/views/SubPage.h"
#include "ui/widgets/rows/UITextTextXL.h"

// The rows of a form that say whether something is wrong, and if so what. They may outlive this.
class StateRows {
public:
    // The labels of both rows, and the causes as they are stored.
    StateRows(SubPage &page, const QString &State, const QString &Cause, const QStringList &Causes);

    void AddRow(Node *row) const { m_now->add(row); } // one more that is only seen while something is wrong

    bool isNormal() const { return m_now->isNormal; }
    int causeIndex() const { return m_now->cause; } // 0 while all is well
    QString cause() const { return isNormal() ? QString() : m_now->causes[m_now->cause]; }

private:
    struct Now {
        QStringList causes;
        bool isNormal = true;
        int cause = 0;
        QList<Ref<Node>> rows; // only seen while something is wrong
        Ref<UITextTextXL> causeRow;

        void choose(int index);
        void setNormal(bool normal);
        void add(Node *row);
    };
    const std::shared_ptr<Now> m_now = std::make_shared<Now>();
};
