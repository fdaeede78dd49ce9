/*
 * Checks how the user's choices in a list become SQL conditions, and how a pager corrects its page
 * when rows disappear. FilterData is offered groups of choices, some cells are switched on, and
 * text() writes the resulting conditions and values as one line to compare. InfoParams is given a
 * reading function over a changing number of rows instead of a real query.
 */
#include "Community.h"
#include "core/texts/Translator.h"
#include "shell/listpages/FilterData.h"
#include "shell/listpages/InfoParams.h"
#include "storage/records/DB_Eq_Category.h"

#include <QtTest>

class tst_Filter : public QObject {
    Q_OBJECT

    Community community;

    // A group has a title, a condition and its choices, each with a name and the value for the
    // question mark. Texts in double square brackets are translated, so the names in the filter
    // depend on the language.
    static QList<FilterData::Group> states()
    {
        return {{"[[修繕狀態]]", "f_status = ?", {{"[[新件]]", 1}, {"[[執行]]", 4}, {"[[結案]]", 6}}}};
    }
    static QList<FilterData::Group> progress()
    {
        return {{"[[執行狀態]]", "progress = ?", {{"[[新案件]]", 0}, {"[[處理中]]", 10}}}};
    }
    // Adds to the selection and never switches anything off. It looks for the name as it's shown
    // in the current language, and an unknown name changes nothing without any error.
    static void choose(const FilterData &filter, const QString &name)
    {
        for (const auto &[title, cells] : filter.Filter) {
            for (const auto &cell : cells)
                cell->IsOn = cell->IsOn || cell->Name == name;
        }
    }
    // Puts the values behind their condition and joins several conditions with " & ". For example,
    // the choice 處理中 with the value 10 gives "(progress = ?) 10".
    static QString text(const FilterData &filter)
    {
        QStringList texts;
        for (const WhereString &condition : filter.WHEREs()) {
            QStringList values;
            for (const SqlValue &value : condition.QueryParam)
                values << value.toString();
            texts << condition.QueryString + ' ' + values.join(' ');
        }
        return texts.join(" & ");
    }

private slots:
    // The language is global and would stay English for the next test, which looks for Chinese
    // names.
    void cleanup() { Translator::SetLang("zhtw"); }

    // Each list offers its own filter conditions. The user's selection is kept for each list, even after a
    // change of the language.
    void choicesOutliveTabAndLanguage()
    {
        FilterData filter({"f_title LIKE ?", "p_name LIKE ?"});
        filter.Offer(progress());
        choose(filter, "處理中");
        QCOMPARE(text(filter), "(progress = ?) 10");

        Translator::SetLang("en");
        // Another list is offered, so the choice made for progress() must neither filter it nor
        // light its red dot.
        filter.Offer(states());
        QVERIFY(!filter.RedDot());
        QCOMPARE(text(filter), "");
        filter.Offer(progress());
        QVERIFY(filter.RedDot());
        // Title and name have changed with the language, yet the choice is still on. It therefore
        // can't be tied to the text that was shown when it was made.
        QVERIFY(!filter.Filter.contains("執行狀態") && !filter.Filter.begin()->value[1]->Name.contains("處"));
        QCOMPARE(text(filter), "(progress = ?) 10");

        filter.Clear();
        QVERIFY(!filter.RedDot());
        // Clear() must also forget the remembered choice, or offering the same list again would
        // bring it back.
        filter.Offer(progress());
        QCOMPARE(text(filter), "");
    }

    void selectedEntriesBecomeConditions()
    {
        // One main category, 1, with the two subcategories 11 and 12.
        Community::store<DB_Eq_Category>({[] {
                                              DB_Eq_Category pumps;
                                              pumps.seq = 1;
                                              pumps.level = 1;
                                              return pumps;
                                          }(),
                                          [] {
                                              DB_Eq_Category supply;
                                              supply.seq = 11;
                                              supply.parent = 1;
                                              supply.level = 2;
                                              return supply;
                                          }(),
                                          [] {
                                              DB_Eq_Category waste;
                                              waste.seq = 12;
                                              waste.parent = 1;
                                              waste.level = 2;
                                              return waste;
                                          }()});
        FilterData filter({"seq = ?", "name LIKE ?"}, "sysname = ?");
        filter.Offer({{"[[儲位]]", "location = ?", {{"倉庫", 7}, {"倉庫", 8}, {"機房", 9}}}});
        // The words may be separated by a Western or a Chinese comma. Each word is tried in each
        // column: first both values for seq, then both for name, where the LIKE adds the percent
        // signs.
        for (const QString keyword : {"12, pump", "12，pump"}) {
            filter.Filter_Keyword = keyword;
            QCOMPARE(text(filter), "(seq = ? or seq = ? or name LIKE ? or name LIKE ?) 12 pump %12% %pump%");
        }

        filter.Filter_Keyword.clear();
        // Choosing the main category alone stands for all its subcategories, so the condition
        // lists 11 and 12 but not 1 itself.
        filter.ClassSystem->insert(1, true);
        QCOMPARE(text(filter), "(sysname = ? or sysname = ?) 11 12");
        // As soon as a subcategory is chosen too, it narrows the main category: 11 is dropped and
        // only 12 remains.
        filter.ClassSystem->insert(12, true);
        choose(filter, "倉庫 (8)"); // two places are called 倉庫, so their numbers are shown
        choose(filter, "機房");
        QCOMPARE(text(filter), "(sysname = ?) 12 & (location = ? or location = ?) 8 9");

        // Replaces the whole selection, including the categories and the places 8 and 9.
        filter.ChooseOnly("location = ?", 7);
        // There's only one 倉庫 now, so its name no longer needs a number. The choice is still found
        // by its value 7.
        filter.Offer({{"[[儲位]]", "location = ?", {{"倉庫", 7}, {"機房", 9}}}});
        QCOMPARE(text(filter), "(location = ?) 7");
    }

    void aJumpOnlyFindsItsRecord()
    {
        FilterData filter({"id = ?", "name LIKE ?"});
        // A jump compares the id alone. A search for 15 would also find every name that contains
        // these digits.
        filter.AimAt(15);
        QCOMPARE(text(filter), "(id = ?) 15");
        filter.Search("1");
        filter.Search("15"); // the same text, but entered by the user
        QCOMPARE(text(filter), "(id = ? or name LIKE ?) 15 %15%");
    }

    void pagerShowsAnExistingPage()
    {
        int rows = 37;
        // Pages count from 1 here. With 37 rows and 12 per page, page 4 gives 37 - 36 = 1 row, and
        // a page behind the end gives 0. rows is captured by reference, so the test can change it
        // between two reads.
        const auto read = [&](int page, int perPage, int &total) {
            total = rows;
            return std::clamp(rows - (page - 1) * perPage, 0, perPage);
        };
        InfoParams info;
        // Focus counts from 0, so 1 is the second page with the rows 13 to 24.
        info.Focus = 1;
        QCOMPARE(info.Read(12, read), 12);
        QCOMPARE(info.Text(), "第 13 – 24 筆，共 37 筆");
        // 37 rows fill three pages of 12, and the last row needs a fourth.
        QCOMPARE(info.To, 4);
        info.Focus = 3;
        QCOMPARE(info.Read(12, read), 1);
        rows = 13; // fewer rows: the shown page no longer exists, and is replaced by the last one
        QCOMPARE(info.Read(12, read), 1);
        QCOMPARE(info.Text(), "第 13 – 13 筆，共 13 筆");
        rows = 36;
        // Set again because the read before has moved to the second page. Page 4 would now start
        // behind row 36, so the full third page is shown.
        info.Focus = 3; // the only row of this page was removed
        QCOMPARE(info.Read(12, read), 12);
        rows = 0;
        QCOMPARE(info.Read(12, read), 0);
        QCOMPARE(info.Text(), "沒有結果");
        QCOMPARE(info.From, 0);
    }
};

QTEST_MAIN(tst_Filter)
#include "tst_Filter.moc"
