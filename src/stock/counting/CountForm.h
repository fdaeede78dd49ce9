#pragma once

#include "capture/forms/FormPhotos.h"
#include "shell/forms/StateRows.h"

// The form to count the selected members of a group, with the same result for all.
class CountForm : public Form {
public:
    struct Answers {
        bool IsNormal = true;
        int Cause = 0; // index in Arguments::Causes
        QString Remark = "";
        QString Checker = {};            // null if the form doesn't ask for it
        DateTime Date = DateTime::now(); // now, or the selected day
        int Pieces = 0;
    };
    // The differences between the kinds of counts.
    struct Arguments {
        QList<std::pair<QString, QString>> Head; // labels and values of what is counted
        QStringList Causes;                      // possible causes, as stored
        bool AsksForStaff = true;                // has fields for the employee and date
        std::optional<int> Pieces = {}; // has a field for the number of pieces with this initial value
        std::shared_ptr<FormPhotos> Photos = {}; // has photos; the remark is then only available for findings
        std::shared_ptr<::Database> Database;
        ::Database::Schemes Tables;                // tables to synchronise afterwards
        std::function<void(const Answers &)> Save; // saves all records in one transaction
    };
    explicit CountForm(const Arguments &arguments);

    template<class Code> static QStringList CausesOf() // names of all members of an enumeration
    {
        QStringList names;
        for (const auto &[number, name] : codeNames<Code>())
            names.append(name);
        return names;
    }

private:
    void fill(SubPage &page) override;
    void addPieces(SubPage &page);
    void addRemark(SubPage &page);
    void save() override;

    const Arguments m_arguments;
    Answers m_answers;
    bool m_hasPieces = true;
    std::optional<StateRows> m_state;
};
