#pragma once

#include "storage/records/DB_Patrol_Check_Form_Content.h"

class FormRows;
class SubPage;

// A question of a patrol form with the user's answer.
class PatrolQuestion {
public:
    using InputStyle = DB_Patrol_Check_Form_Content::InputStyle;
    using Content = std::shared_ptr<DB_Patrol_Check_Form_Content>;

    explicit PatrolQuestion(Content content) : m_content(std::move(content)) {}

    void addTo(SubPage &page, FormRows &form) const; // adds its rows, which update the answer
    bool isMissing() const;                          // true if a required text is empty
    InputStyle::mExtra answered() const;

    // The text of a selectable option: "■ 油位" or "☐ 油位".
    static QString Option(const QString &option, bool isTicked);

private:
    QString label() const;
    void addOptions(SubPage &page, FormRows &form) const;
    void addRange(SubPage &page, FormRows &form) const;

    bool isText() const;
    QStringList answer() const;

    Content m_content;
};
