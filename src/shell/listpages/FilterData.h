#pragma once

#include "storage/sqlite/WhereString.h"
#include "ui/search/UISearchPanel.h"

// The filter of a list. It is a static member of its page, so that it is kept when the page is closed or
// reloaded. Offer() updates the options and their texts.
//
//     static inline FilterData FData{{"seq = ?", "name LIKE ?"}, "sysname = ?"};
class FilterData {
public:
    struct Choice {
        QString Name; // "[[新件]]", or a text from the records
        SqlValue Value;
        QString Code = {}; // shown if several options have the same name; by default the value
    };
    struct Group {
        QString Title; // "[[修繕狀態]]"
        QString Test;  // "f_status = ?"
        QList<Choice> Choices;
    };
    static QList<Choice> ChoicesOf(const QStringList &Values); // uses the values as names
    // Places of facilities; `Table` is a prefix of the columns, such as "f.".
    static QList<Group> Places(const QString &Table = {});
    // Type, item and storage location of assets and consumables. The columns contain their keys: "f.%1 = ?".
    static QList<Group> Catalogue(const QString &Test = "%1 = ?");
    // Tests whether a number contains the keyword. Cards show numbers without their line breaks.
    static QString Number(const QString &Column) { return "replace(" + Column + ", char(10), '') LIKE ?"; }

    // The keyword can have several parts, separated by commas. A record is listed if any part matches any of
    // the tests. An empty part intentionally matches everything, so "泵浦," lists all records. Without
    // SystemTest, no classes are offered.
    explicit FilterData(const QStringList &KeywordTests, const QString &SystemTest = {});

    QString Filter_Keyword;
    std::shared_ptr<UISearchPanel::ClassSystemMap> ClassSystem;
    UISearchPanel::ConditionMap Filter; // by translated title

    // Sets the options. Selected ones stay selected, even while their group isn't offered. If several have
    // the same name, their codes are shown as well.
    void Offer(const QList<Group> &Groups);

    void Clear();                                                // resets the whole filter
    void ChooseOnly(const QString &Test, const SqlValue &Value); // for scanned labels

    void Search(const QString &Keyword); // sets the keyword that the user has entered

    // Sets the key of a record as keyword after a jump to it, until its work is done or the user changes the
    // keyword. Only this record is listed then.
    void AimAt(int Key);
    bool IsAimed() const { return !m_aim.isEmpty() && m_aim == Filter_Keyword; }
    // Call it before a list is read. Removes the keyword of a jump, and returns true then, if the record has
    // no work to list, or only completed work in a list of pending work. `Count` counts the pending or
    // completed rows for WHEREs(), which has no other conditions during the call.
    bool DropAim(bool isPending, const std::function<int(bool isPending)> &Count);

    bool RedDot() const; // true if the filter is active
    QList<WhereString> WHEREs() const;
    QString ToString() const; // for the log

private:
    void remember();
    WhereString ofKeyword() const;
    WhereString ofSystems() const;

    QStringList m_keywordTests;
    QString m_systemTest;
    QHash<QString, QString> m_tests;            // by translated title
    QHash<QString, QSet<QString>> m_remembered; // selected values by test
    QString m_aim;                              // keyword set by a jump
    bool m_isAimNew = false;                    // the list hasn't been read since the jump
    bool m_ignoresChoices = false;
};
