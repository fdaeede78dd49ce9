#pragma once

#include "storage/sqlite/WhereString.h"
#include "ui/search/UISearchPanel.h"

// What a list is filtered by. Its page keeps one for as long as the app runs, so that it outlives the page
// and every reload. What can be chosen, and how that reads, is made anew by each Offer().
//
//     static inline FilterData FData{{"seq = ?", "name LIKE ?"}, "sysname = ?"};
class FilterData {
public:
    struct Choice {
        QString Name; // "[[新件]]", or what the records say
        SqlValue Value;
        QString Code = {}; // by which people know it; else the value
    };
    struct Group {
        QString Title; // "[[修繕狀態]]"
        QString Test;  // "f_status = ?"
        QList<Choice> Choices;
    };
    static QList<Choice> ChoicesOf(const QStringList &Values); // each is its own name
    static QList<Group> Places(const QString &Table = {});     // of the facilities; "f." before the columns
    // Type, item and storage location of assets and consumables, which hold their keys: "f.%1 = ?".
    static QList<Group> Catalogue(const QString &Test = "%1 = ?");

    // A part of the keyword fits if any test does. Without a test of systems there are no classes to choose.
    explicit FilterData(const QStringList &KeywordTests, const QString &SystemTest = {});

    QString Filter_Keyword;
    std::shared_ptr<UISearchPanel::ClassSystemMap> ClassSystem;
    UISearchPanel::ConditionMap Filter; // by the translated title

    // What was on stays on, also while its group isn't offered. Names that several choices share show the
    // code as well.
    void Offer(const QList<Group> &Groups);

    void Clear();                                                // all of it
    void ChooseOnly(const QString &Test, const SqlValue &Value); // as a scanned label does

    // A jump to one thing sets its key as keyword, until that thing is done or the user changes the keyword.
    void AimAt(int Key);
    // Called before a list of pending work is read. `Count` reads how much the list has by WHEREs(), which
    // stand for the thing alone meanwhile. True if the keyword was removed.
    bool DropAim(const std::function<int(bool isPending)> &Count);

    bool RedDot() const; // something is on
    QList<WhereString> WHEREs() const;
    QString ToString() const; // for the log

private:
    void remember();
    WhereString ofKeyword() const;
    WhereString ofSystems() const;

    QStringList m_keywordTests;
    QString m_systemTest;
    QHash<QString, QString> m_tests;            // by the translated title
    QHash<QString, QSet<QString>> m_remembered; // what is on, by the test
    QString m_aim;                              // the keyword that a jump set
    bool m_isAimNew = false;                    // its list wasn't read yet
    bool m_findsAimOnly = false;
};
