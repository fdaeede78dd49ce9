/*
 * Turns records into rows on a page and compares the result with lists of texts. The sample
 * records at the top declare fields that differ in caption, order, grouping and conversion. Each
 * test fills a record, shows it, steps the clock and reads the page back through shown(). A tap on
 * a phone number leads to dial(), which takes the place of the system's handler and notes the
 * number.
 */
#include "Community.h"
#include "Finger.h"
#include "platform/data/Reflect.h"
#include "storage/records/DB_Facility.h"
#include "ui/UiTypes.h"
#include "ui/search/ShowProperties.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/display/UISpace.h"
#include "ui/widgets/rows/UITextTextXL.h"

#include <QDesktopServices>
#include <QtTest>

using TessaroUI::UIPage;
using namespace TessaroUI::Utility;

// The fields are declared out of order, because the rows must follow the number in DisplayName:
// last comes first here, but has 9 and ends up at the bottom. A field without a DisplayName or
// with NoListing gets no row.
struct Sample : DB_TableBase_rsc {
    RECORD(Sample, DB_TableBase_rsc)
    FIELD(QString, last, DisplayName{"[[備註]]", 9});
    FIELD(int, hidden, DisplayName{"hidden", 1}, NoListing{});
    FIELD(QString, unnamed);
    FIELD(QString, name, DisplayName{"[[名稱]]", 1});
    FIELD(DateTime, day, DisplayName{"day", 2});
    // The final true ends a group of rows. What follows is set off by a full line, a gap and
    // another full line instead of the indented line.
    FIELD(DateTime, unset, DisplayName{"unset", 3, IColorEnum::Black, nullptr, true});
    FIELD(float, size, DisplayName{"size", 4});
    FIELD(int, code, DisplayName{"code", 5}, PostProcess(&Self::PP_code));
    // The null text from PP_none() removes this row, but the field still ends its group. That is
    // why the test expects a gap and a full line between "code 是0" and "odd 7".
    FIELD(int, none, DisplayName{"none", 6, IColorEnum::Black, nullptr, true}, PostProcess(&Self::PP_none));
    FIELD(int, odd, DisplayName{"odd", 7}, PostProcess(&Self::PP_odd));
    FIELD(int, broken, DisplayName{"broken", 8}, PostProcess(&Self::PP_broken));

    QString PP_code() const { return "[[是]]" + QString::number(code); }
    QString PP_none() const { return {}; }
    // An empty optional means that there is no special text, so the row shows the plain value 7. A
    // null text, as in PP_none(), would remove the row.
    std::optional<QString> PP_odd() const { return {}; }
    // The exception must not get out of ShowProperties_v2(). The row falls back to the plain value
    // and reads "broken 7".
    QString PP_broken() const { throw std::runtime_error("no such code"); }
};
REFLECT(Sample)

struct OldFacility : DB_TableBase_rsc {
    // The date, the group and the cost get no rows while the date and the group are unset. Once
    // both are set, all three appear, even the cost, which is still 0.
    RECORD(OldFacility, DB_TableBase_rsc)
    FIELD_SET(int, no_qr, 1, DisplayName{"[[有貼QR]]", 1, IColorEnum::Black, nullptr, true});
    FIELD(DateTime, t_date, DisplayName{"[[處分日期]]", 2});
    FIELD(int, replace_group, DisplayName{"[[重購群組]]", 3});
    FIELD(int, replace_cost, DisplayName{"[[重購成本]]", 4});
    FIELD(QString, brand, DisplayName{"[[品牌]]", 5});
    FIELD(QString, m_tel, DisplayName{"[[製造商電話]]", 6});
    FIELD(int, inv_flag, DisplayName{"[[是否盤點]]", 7}, PostProcess(&Self::PP_inv_flag));

    QString PP_inv_flag() const { return "[[否]]"; }
};
REFLECT(OldFacility)

class tst_ShowProperties : public QObject {
    Q_OBJECT

    UIPage *page = nullptr;
    QString dialled;

    // The rows of the page as texts. "-" is an indented separator line, "=" one across the whole page, and ""
    // a gap.
    QStringList shown() const
    {
        QStringList all;
        for (const Node *child : page->node()->child("Content")->children()) {
            // Children of other kinds are skipped. A separator counts as indented if its first
            // child starts to the right of 0.
            if (const auto *row = child->component<UITextTextXL>())
                all << row->LeftTXT() + ' ' + row->RightTXT();
            else if (child->component<UILine>())
                all << (child->children().first()->x() > 0 ? "-" : "=");
            else if (child->component<UISpace>())
                all << "";
        }
        return all;
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
        // Qt finds the slot by its name at run time, so renaming dial() means changing this text
        // too.
        QDesktopServices::setUrlHandler("tel", this, "dial");
    }
    void init()
    {
        page = UIPage::Load();
        page->node()->setParentNode(Stage::root());
    }
    void cleanup() { page->node()->destroyNow(); }
    void cleanupTestCase() { Stage::close(); }

    void aRecordAsRows()
    {
        Sample sample;
        sample.name = "[[是]]";
        // The time is given to see that only the date is shown.
        sample.day = DateTime(2024, 9, 10, 23, 59);
        // Must appear as 0.1. Converted to double first, the float would be 0.100000001490116.
        sample.size = 0.1f;
        sample.odd = sample.broken = 7;
        ShowProperties_v2(&sample, page);
        Clock::step();
        QCOMPARE(shown(), QStringList({"名稱 是",  "-", "day 2024/09/10", "-", "unset ", "=", "",      "=",
                                       "size 0.1", "-", "code 是0",       "-", "",       "=", "odd 7", "-",
                                       "broken 7", "-", "備註 ",          "-"}));
        // A null record has to be accepted. The type is written out because it can't be deduced
        // from nullptr.
        ShowProperties_v2<Sample>(nullptr, page);
    }

    void aFacilityAsRows()
    {
        OldFacility facility;
        facility.m_tel = "0912 345 678";
        ShowProperties(&facility, page);
        Clock::step();
        QCOMPARE(shown(), QStringList({"", "=", "有貼QR 是", "=", "", "=", "品牌 ", "-",
                                       "製造商電話 0912 345 678", "-", "是否盤點 否", "-"}));
        // Index 8 in the list above, the row with the phone number. In the longer list below, the
        // same row has index 16.
        tap(page->node()->child("Content")->children()[8]);
        QCOMPARE(dialled, "0912 345 678");

        // Removes the first rows, so that the list and the index below start with the second
        // record.
        page->Clear();
        // This text is shown like any other, but a tap on it must not dial.
        facility.m_tel = "NULL";
        facility.replace_group = 3;
        facility.t_date = DateTime(2023, 1, 2);
        ShowProperties(&facility, page);
        Clock::step();
        QCOMPARE(shown(), QStringList({"",
                                       "=",
                                       "有貼QR 是",
                                       "-",
                                       "已處分 是",
                                       "=",
                                       "",
                                       "=",
                                       "處分日期 2023/01/02",
                                       "-",
                                       "重購群組 3",
                                       "-",
                                       "重購成本 0",
                                       "-",
                                       "品牌 ",
                                       "-",
                                       "製造商電話 NULL",
                                       "-",
                                       "是否盤點 否",
                                       "-"}));
        dialled.clear();
        tap(page->node()->child("Content")->children()[16]);
        QVERIFY(dialled.isEmpty());
    }

public slots:
    // Stands under public slots because QTest runs the private ones as tests.
    void dial(const QUrl &address) { dialled = address.path(); }
};

QTEST_MAIN(tst_ShowProperties)
#include "tst_ShowProperties.moc"
