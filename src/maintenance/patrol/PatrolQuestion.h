#pragma once

#include "storage/records/DB_Patrol_Check_Form_Content.h"

class FormRows;
class SubPage;

// A question of a patrol form, with the answer that is being given.
class PatrolQuestion {
public:
    using InputStyle = DB_Patrol_Check_Form_Content::InputStyle;
    using Content = std::shared_ptr<DB_Patrol_Check_Form_Content>;

    explicit PatrolQuestion(Content content) : m_content(std::move(content)) {}

    void addTo(SubPage &page, FormRows &form) const; // its rows; they keep the answer
    bool isMissing() const;                          // it must be answered with a text, and there is none
    InputStyle::mExtra answered() const;

    // How an option reads that can be ticked: "■ 油位", "☐ 油位".
    static QString Option(const QString &option, bool isTicked);

private:
    QString label() const;
    void addOptions(SubPage &page, FormRows &form) const;
    void addRange(SubPage &page, FormRows &form) const;

    bool isText() const;
    QStringList answer() const;

    Content m_content;
};
