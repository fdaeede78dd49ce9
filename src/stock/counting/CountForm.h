#pragma once

#include "capture/forms/FormPhotos.h"
#include "shell/forms/StateRows.h"

// The form on which things of one group are counted. All of them get the same answers.
class CountForm : public Form {
public:
    struct Answers {
        bool IsNormal = true;
        int Cause = 0; // of those that were offered
        QString Remark = "";
        QString Checker = {};            // null if there is no staff
        DateTime Date = DateTime::now(); // or a day that was picked
        int Pieces = 0;
    };
    // In what the kinds of counts differ.
    struct Arguments {
        QList<std::pair<QString, QString>> Head; // what is counted: labels and values
        QStringList Causes;                      // of what is wrong, as they are stored
        bool AsksForStaff = true;                // who counted, and when
        std::optional<int> Pieces = {};          // asks how many there are, beginning with these
        std::shared_ptr<FormPhotos> Photos = {}; // takes photos; then only what is wrong has a remark
        std::shared_ptr<::Database> Database;
        ::Database::Schemes Tables;                // to be brought level afterwards
        std::function<void(const Answers &)> Save; // all records, or none
    };
    explicit CountForm(const Arguments &arguments);

    template<class Code> static QStringList CausesOf() // all names of an enumeration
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
