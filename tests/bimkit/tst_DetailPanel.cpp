/*
 * Opens the panel with the details of a building part and checks its groups, rows and closing.
 * Each test builds a Viewer, whose canvas and panel are its own and which replaces the panel's
 * download, end of highlighting and drawing of lines by functions that the test can observe. Time
 * passes only in pass(), so a download of three seconds costs no real waiting, and the order of
 * events is the same in each run.
 */
#include "KitStage.h"
#include "bimkit/detail/DetailPanelHelper.h"
#include "bimkit/revit/RevitDictionary.h"
#include "bimkit/rows/ui_detail_content.h"
#include "bimkit/rows/ui_detail_fold_group.h"
#include "platform/rect/CanvasScaler.h"
#include "platform/rect/Layout.h"
#include "platform/tree/Living.h"
#include "platform/tree/Tweens.h"
#include "ui/notifications/UINotification.h"

#include <QStandardPaths>

using namespace ui_corvane;

class tst_DetailPanel : public QObject {
    Q_OBJECT

    struct Viewer : KitStage {
        DetailPanelHelper *helper;
        QStringList dark; // GUIDs of the parts that are no longer highlighted
        int lines = 0;

        Viewer()
        {
            Node *node = ui_helper::Load("DetailPanel");
            node->setParentNode(canvas());
            ui_bim::INIT();
            helper = node->component<DetailPanelHelper>();
            helper->FillProps = fetch;
            // The functions keep the address of this Viewer, so it must not be copied or moved
            // while the panel exists.
            helper->EndGlow = [this](const QString &guid) { dark << guid; };
            helper->DrawLine = [this](QVector3D, const Node *) { ++lines; };
        }
        ui_panel *panel() const { return DetailPanelHelper::MyDetailPanel(); }
        void open(const QString &guid) const
        {
            J_v2componets_min part;
            part.guid = guid;
            part.name = "泵浦 " + guid;
            part.bimid = "4711";
            helper->Create(part, {});
        }
        // Closes the panel as a user does, by its button, so that the whole path from the tap on
        // is covered.
        void close() const { tap(panel()->HeadTitle()->HeadBTN->node()); }
        QList<ui_detail_fold_group *> groups() const
        {
            return panel()->node()->componentsBelow<ui_detail_fold_group>();
        }
        QStringList titles() const
        {
            QStringList titles;
            for (const ui_detail_fold_group *group : groups())
                titles << group->ui_Headtext();
            return titles;
        }
        static QStringList rows(const ui_detail_fold_group *group)
        {
            QStringList rows;
            for (const ui_detail_content *row : group->node()->componentsBelow<ui_detail_content>())
                rows << row->LeftContent() + '=' + row->RightContent();
            return rows;
        }
        // Counts what a part has put into the panel. Nothing of it may remain after closing.
        int widgets() const
        {
            return int(panel()->node()->componentsBelow<ui_page>().size() + groups().size());
        }
    };

    // Simulates the download of a component's parameters. The download takes three seconds for the component
    // "slow", and fails for "fails".
    static TaskOf<bool> fetch(std::shared_ptr<J_v2componets> part)
    {
        // The coroutine holds its own reference to the part, which therefore survives the wait
        // even if the panel is closed meanwhile.
        if (part->guid == "slow")
            co_await seconds(3);
        // The list exists even when the download fails. It is then empty.
        part->props.emplace();
        const auto add = [&](int group, int number, const char *name, const QString &value) {
            J_v2Property parameter;
            parameter.property.ParameterGroup = group;
            parameter.property.BuiltInParameter = number;
            parameter.property.Name = name;
            parameter.property.Value = value;
            *part->props << std::make_shared<DB_v2Meta>(parameter);
        };
        if (part->guid == "fails")
            co_return false;
        // The parameters belong to two groups, and the group added first is shown last.
        add(-5000119, -1, "樓層", "B2: 機房");
        add(-5000100, 70001, "廠牌", part->guid);
        // Four characters repeated 50 times make the 200 that aLongValueOpens() expects.
        add(-5000100, -2, "備註", QString("軸封滴水").repeated(50));
        // It has the same group, number and name as the 廠牌 above. Only one of them becomes a row,
        // with the value that came first.
        add(-5000100, 70001, "廠牌", "又一個");
        co_return true;
    }

private slots:
    // Qt Test calls initTestCase() before the tests, wherever it is declared.
    void leavesHalfOfTheScreenFree()
    {
        const Viewer viewer;
        // A larger scale leaves fewer units for the same screen, so a panel of fixed width would
        // take more than half.
        viewer.canvas()->component<CanvasScaler>()->setScaleFactor(4);
        pass(0.1);
        viewer.open("a");
        pass(1);
        QVERIFY(viewer.panel()->node()->width() <= viewer.panel()->node()->parentNode()->width() / 2);
    }

    void initTestCase()
    {
        // Qt then uses separate directories for tests and leaves the settings and data of the user
        // alone.
        QStandardPaths::setTestModeEnabled(true);
        KitStage::open();
        RevitDictionary::INIT();
    }
    void cleanupTestCase() { Stage::close(); }

    void showsWhatIsKnownOfAPart()
    {
        Viewer viewer;
        QCOMPARE(viewer.panel()->Fade, FADE::FadeOutDone);
        viewer.open("a");
        pass(0.5);
        QCOMPARE(viewer.panel()->HeadTitle()->node()->componentBelow<ui_fix_text>()->text(), "泵浦 a");
        // The first group comes from the part itself and the others from the download.
        QCOMPARE(viewer.titles(), QStringList({"設備編號", "識別資料", "約束"}));
        QCOMPARE(viewer.lines, 1);
        // Rows are missing as long as their group is closed. A tap on its head brings them.
        QVERIFY(viewer.rows(viewer.groups()[1]).isEmpty());

        for (const ui_detail_fold_group *group : viewer.groups())
            tap(group->node()->child("Head"));
        pass(0.1);
        QCOMPARE(viewer.rows(viewer.groups()[0]), QStringList({"bimid=4711", "guid=a"}));
        // Two rows for three downloaded parameters, because of the repeated 廠牌. Their order isn't
        // checked.
        const QStringList identity = viewer.rows(viewer.groups()[1]);
        QCOMPARE(identity.size(), 2);
        QVERIFY(identity.contains("廠牌=a"));
        QCOMPARE(viewer.rows(viewer.groups()[2]), QStringList("樓層=B2: 機房"));
    }

    void aLongValueOpens()
    {
        Viewer viewer;
        viewer.open("a");
        pass(0.5);
        viewer.groups()[1]->SetIsOpen(true);
        pass(0.1);
        ui_detail_content *remark = nullptr;
        for (ui_detail_content *row : viewer.panel()->node()->componentsBelow<ui_detail_content>()) {
            if (row->LeftContent() == "備註")
                remark = row;
        }
        // The height before opening is the measure for all later checks of this row.
        const double closed = remark->node()->height();
        tap(remark->node());
        pass(0.1);
        QCOMPARE(remark->FullContent()->text().size(), 200);
        QVERIFY(remark->node()->height() > 2 * closed);

        const QString changed = QString("已更換軸封").repeated(50);
        // Now the name is as long as the value, with 250 characters each. Shortening the name
        // again must give back the room it took.
        remark->SetLeftContent(changed);
        remark->SetRightContent(changed);
        pass(0.1);
        remark->SetLeftContent("備註");
        pass(0.1);
        QCOMPARE(remark->FullContent()->text(), changed);
        QVERIFY(remark->FullContent()->node()->y() < closed); // there is no gap below the short name
        tap(remark->node());
        pass(0.1);
        QVERIFY(!remark->FullContent());
        QCOMPARE(remark->node()->height(), closed);
    }

    void closingEndsEverything()
    {
        Viewer viewer;
        // After one second, "a" is complete, while "slow" still has two seconds to go. Its result
        // arrives during the five seconds after closing and must not bring back any widgets.
        for (const char *guid : {"a", "slow"}) {
            viewer.dark.clear();
            viewer.open(guid);
            pass(1);
            viewer.close();
            pass(5);
            // The highlighting ends exactly once for each part.
            QCOMPARE(viewer.dark, QStringList(guid));
            QCOMPARE(viewer.widgets(), 0);
            QVERIFY(!ui_bim::Find("detail-panel_fold-page_detail"));
            QVERIFY(!viewer.helper->Spin());
        }
        // Closing must leave the helper fit for the next part.
        viewer.open("a");
        pass(0.5);
        QCOMPARE(viewer.titles().size(), 3);
    }

    void aSlowPartDoesNotTakeThePlaceOfTheNext()
    {
        Viewer viewer;
        viewer.open("slow");
        pass(1);
        QVERIFY(viewer.helper->Spin());
        viewer.close();
        pass(0.1);
        viewer.open("b");
        // "slow" is closed after 1 second and "b" opened at 1.1. The late result comes at 3, when
        // the panel already belongs to "b".
        pass(5);
        // Only the closed part has lost its highlighting, as "b" is still open.
        QCOMPARE(viewer.dark, QStringList("slow"));
        viewer.groups()[1]->SetIsOpen(true);
        QVERIFY(viewer.rows(viewer.groups()[1]).contains("廠牌=b"));
    }

    void aFailureIsTold()
    {
        Viewer viewer;
        viewer.open("fails");
        pass(0.5);
        // What is known without the download is shown all the same.
        QCOMPARE(viewer.titles(), QStringList("設備編號"));
        const auto banners = Living::all<UINotification>();
        QCOMPARE(banners.size(), 1);
    }

    void nothingMovesOnceItIsOpen()
    {
        Viewer viewer;
        viewer.open("a");
        pass(6); // long enough for a banner of another test to disappear
        // At rest, neither an animation nor a layout may be waiting for the next step.
        QVERIFY(!Tweens::due() && !Layout::due());
    }
};

QTEST_MAIN(tst_DetailPanel)
#include "tst_DetailPanel.moc"
