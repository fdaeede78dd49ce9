#pragma once

#include "capture/forms/FormPhotos.h"
#include "storage/database/Database.h"

class StateRows;
class SubPage;

// The form on which things of one group are counted. All of them get the same answers.
class CountForm : public std::enable_shared_from_this<CountForm> {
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
    static void open(const Arguments &arguments); // above the shown page

    template<class Code> static QStringList CausesOf() // all names of an enumeration
    {
        QStringList names;
        for (const auto &[number, name] : codeNames<Code>())
            names.append(name);
        return names;
    }

    explicit CountForm(const Arguments &arguments) : m_arguments(arguments) {}

private:
    void build();
    void addHead(SubPage &page) const;
    void addChecker(SubPage &page);
    void addPieces(SubPage &page);
    void addState(SubPage &page);
    void addDate(SubPage &page);
    void confirm();

    const Arguments m_arguments;
    Answers m_answers;
    bool m_hasPieces = true;
    std::shared_ptr<StateRows> m_state;
};
