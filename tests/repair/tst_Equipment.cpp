/*
 * Drives the views for the facilities of a repair report on a test device that talks to a practice
 * company. Device, report and open page are shared, and a test goes on where the one before it
 * stopped, so the order matters: the first adds two facilities and a photo, later ones edit, lose
 * or delete them. What other people do is written straight into the company's tables. The tests
 * then look at the texts and photos on the screen, at the device's own records and at what the
 * company received.
 */
#include "Column.h"
#include "FullDisk.h"
#include "Seen.h"
#include "SentFields.h"
#include "TestDevice.h"
#include "capture/CaptureTypes.h"
#include "capture/photos/UIPhotoCell.h"
#include "platform/camera/StandIn.h"
#include "platform/device/Screen.h"
#include "platform/graphics/Label.h"
#include "platform/input/InputField.h"
#include "repair/equipment/EquipmentView.h"
#include "repair/equipment/UIComponentView.h"
#include "shell/pages/PageBase.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Equip.h"
#include "ui/scaling/IOSDevices.h"

#include <QtTest>

// The facilities of a repair report, which the company that does the repair adds and edits.
class tst_Equipment : public QObject {
    Q_OBJECT

    QTemporaryDir folder;
    // Stands before the device, which is set up with the company's deployment and must not outlive
    // it.
    PracticeCompany company;
    std::unique_ptr<TestDevice> device;
    Node *root = nullptr;
    std::shared_ptr<inter_DB_Rsc_Post> report;
    DB_Facility first, second; // the facilities that the tests add to the report

    static const Node *openView() { return PageBase::Target().PageGroup->node()->children().last(); }
    static UIPhotoCell *firstPhoto() { return openView()->componentBelow<UIPhotoCell>(); }
    // Raises the click directly, so unlike tap() it needs no position on the screen. Hidden
    // buttons are passed over. The result lets runUntil() try again until the button is there.
    static bool pressIn(const Node *view, const char *name) // false if there is no such button
    {
        for (Button *button : view->componentsBelow<Button>()) {
            if (button->node()->objectName() != name || !button->node()->activeInHierarchy())
                continue;
            button->onClick.raise();
            return true;
        }
        return false;
    }
    // Presses a button of the first photo.
    static void press(const char *name) { pressIn(firstPhoto()->node(), name); }
    // Answers a question whether to delete something, which ignores taps at first.
    static void answerQuestion(const QString &answer)
    {
        pass(1);
        tapText(answer);
        pass(0.5);
    }
    // The pauses let a view finish opening before the tap and react after it.
    static void tapHeader(const char *key)
    {
        pass(0.5);
        tap(PageBase::Target().StatusGroup->node()->child("Buttons")->child(key));
        pass(0.5);
    }
    // The report's line for this facility, as it is now. Null if there is none.
    std::shared_ptr<inter_DB_Rsc_Equip> lineOf(int seq) const
    {
        // Reads the report again, because a synchronisation or a saved form may have changed the
        // lines. If two lines have the same facility, the first one is returned.
        report->Reload();
        const auto lines = report->Facilities();
        const auto line =
            std::ranges::find(lines, seq, [](const auto &each) { return each->Rsc_Equip->e_seq; });
        return line == lines.end() ? nullptr : *line;
    }
    // "no line" keeps a missing line apart from a line without a photo, which gives an empty text.
    // The name is a path on the device until the photo has been sent.
    QString photoOf(int seq) const
    {
        const auto line = lineOf(seq);
        return line ? line->GetImages().first().FileName : "no line";
    }

private slots:
    void initTestCase()
    {
        registerCaptureTypes();
        device = std::make_unique<TestDevice>(folder.path(), company.deployment());
        StandIn::activate();
        // The stage has to be open before the root page is hung below it, and the sign-in has to
        // succeed before the records of the user can be synchronised.
        Stage::open();
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::修繕);
        QVERIFY(TestDevice::signIn(company.codeFor("yongsheng")));
        TestDevice::synchronise();
    }

    void cleanupTestCase()
    {
        // The report is a member and would otherwise live on after the device and the stage are
        // gone.
        report.reset();
        PageBase::Reset();
        root->destroyNow();
        device.reset();
        Stage::close();
    }

    // Two facilities are added to a report, and a photo to the second one. The device is offline until the
    // last step.
    void theSecondLineKeepsItsPhoto()
    {
        int total;
        report = inter_DB_Rsc_Post::Get_Repair_Record({WhereString("f_status = ?", {4})}, {},
                                                      OverviewState::UserView, 1, 1, total)
                     .value(0);
        QVERIFY(report);
        // Drops requests before the company handles them, so what follows works with the device's
        // own records until behave() is called.
        company.misbehave({.path = "/", .early = true, .drop = true});
        auto *tab = TessaroUI::UIPage::Load();
        PageBase::Target().PageGroup->AddChild(tab);
        EquipmentTab::fill(tab, report);
        const int before = int(report->Facilities().size());
        // Grouping by name gives two facilities with different names. The tests find and tap them
        // by name, so equal names would lead to the wrong line.
        const auto facilities = DB_TableBase_rsc::I()->GetItems<DB_Facility>(
            SqlBuilder().select("*").from<DB_Facility>("t").where("t.is_del = ?", {"0"}).groupBy("t.name"));
        first = *facilities.at(0);
        second = *facilities.at(1);
        {
            // Adding has to fail as a whole on a full disk. The same call then succeeds, and the
            // count grows by exactly 2, which shows that the failed attempt left no line behind.
            const FullDisk disk(0);
            QVERIFY(!EquipmentTab::AddFacilities(tab, report, {first.seq, second.seq}));
        }
        QVERIFY(EquipmentTab::AddFacilities(tab, report, {first.seq, second.seq}));
        TestDevice::runUntil([&] { return seen(second.name) != nullptr; });
        QCOMPARE(report->Facilities().size(), before + 2);

        tapText(second.name);
        tapHeader("設備修繕_編輯");
        press("Box");
        QImage picture(400, 300, QImage::Format_RGB32);
        picture.fill(Qt::red);
        StandIn::picked = folder.filePath("leak.png");
        picture.save(*StandIn::picked);
        pass(0.4);
        const Node *sheet = Stage::root()->child("PhotoPicker");
        QVERIFY(pressIn(sheet, "Library"));
        // Confirms the photo in the photo editor.
        TestDevice::runUntil([=] { return pressIn(sheet, "OK"); });
        TestDevice::runUntil([] { return !firstPhoto()->NoImage(); });
        tapHeader("設備修繕_編輯_確認");
        tapText("確定");
        // The title of the form disappears once the form has closed, which is the sign that saving
        // is over.
        TestDevice::runUntil([] { return !seen("設備修繕-編輯"); });
        pass(0.5);
        QVERIFY(seen(second.name) && !firstPhoto()->NoImage());
        QVERIFY(QFile::exists(photoOf(second.seq)));
        QCOMPARE(photoOf(first.seq), "");

        // Deletes the photo in the form, but leaves the form without confirming it. The saved line
        // must keep its photo, and the file must still be there.
        tapHeader("設備修繕_編輯");
        press("Close");
        answerQuestion("確定");
        PageBase::MoveBack();
        QVERIFY(QFile::exists(photoOf(second.seq)));

        company.behave();
        TestDevice::synchronise();
        // After sending, the line has the bare name that the photo has on the server. A slash
        // would mean that it still refers to the file on the device.
        const QString sent = photoOf(second.seq);
        QVERIFY2(!sent.isEmpty() && !sent.contains('/'), qPrintable(sent));
        // The photo was sent while the view was open, and its file was deleted. The form shows it, and so
        // does the view when it is opened again.
        tapHeader("設備修繕_編輯");
        QVERIFY(!firstPhoto()->NoImage());
        // The first step back leaves the form and the second leaves the view, so that the view is
        // built anew below.
        for (int view = 0; view < 2; ++view) {
            PageBase::MoveBack();
            pass(0.5);
        }
        tapText(second.name);
        pass(0.5);
        QVERIFY(!firstPhoto()->NoImage());
    }

    // The user adds two components, and removes the first one again.
    void theWholeFormIsSent()
    {
        const auto components = lineOf(second.seq)->DB_Eq_Component_Selectable();
        QVERIFY(components.size() > 2);
        tapHeader("設備修繕_編輯");
        // Choices count from zero, so 5 is the sixth one and is sent as e_condition=6.
        choose(seen("異常原因", openView()), 5);
        openView()->componentBelow<InputField>()->setText("接頭滴水");
        const Node *chips =
            openView()->componentBelow<UIComponentView>()->node()->child("Answer")->child("Chips");
        // Confirming the list without choosing takes the next component that isn't in the form
        // yet: the first call adds components[0], the second components[1].
        const auto add = [&] {
            tap(chips->parentNode()->child("Plus"));
            pass(0.5);
            tapText("確定");
            pass(0.5);
        };
        const auto remove = [&](const QString &answer) {
            tap(seen(components[0]->name, chips)->parentNode()->child("Delete"));
            answerQuestion(answer);
        };
        add();
        add();
        // Cancelling has to keep both components. The second attempt removes the first one, so one
        // component is left to be sent.
        remove("取消");
        QVERIFY(seen(components[0]->name, chips) && seen(components[1]->name, chips));
        remove("確定");
        QVERIFY(!seen(components[0]->name, chips) && seen(components[1]->name, chips));
        tapHeader("設備修繕_編輯_確認");
        tapText("確定");
        TestDevice::runUntil([] { return !seen("設備修繕-編輯"); });
        pass(0.5);
        QVERIFY(seen('(' + components[1]->name + ')'));
        const DB_Rsc_Equip &line = *lineOf(second.seq)->Rsc_Equip;
        const QString component = R"([{"id":"%1","name":"%2"}])";
        expectSent(company, "RscEquip",
                   {"id=" + QString::number(line.id), "rsc_id=" + QString::number(report->Rsc_Post->id),
                    "comid=27", "e_seq=" + QString::number(second.seq), "e_condition=6", "e_desc=接頭滴水",
                    R"(e_pics={"pic1":"photo","pic2":"","pic3":""})",
                    "e_components=" + component.arg(components[1]->id).arg(components[1]->name)});
    }

    // Also on phones whose users have set larger texts. A short name stays on one line.
    void theNameOfAComponentEndsBesideItsButton()
    {
        IOSDevices::SetTextScale(IOSDevices::_120);
        IOSDevices::SetPPIScale(IOSDevices::_145);
        for (const char *screen : {"750x1334@326", "1080x2400@452"}) {
            Screen::describe(screen);
            Node *page = openColumn();
            // One short name and one of 40 characters, which can't fit on one line on these
            // screens and has to wrap.
            const auto *view = UIComponentView::Load(
                "Components",
                {{true, "浮球開關", nullptr}, {true, QString("光電感應器").repeated(8), nullptr}}, {});
            view->node()->setParentNode(page);
            pass(0.1);
            const QList<Node *> chips = view->node()->child("Answer")->child("Chips")->children();
            for (const Node *chip : chips) {
                Label *name = Graphics::label(chip->child("Text"));
                // The label has to be laid out before it is measured. One unit of tolerance allows
                // for rounding.
                name->settle();
                QVERIFY(name->contentWidth() <= name->width() + 1 &&
                        name->contentHeight() <= name->height() + 1);
                QVERIFY(chip->boundingRect().contains(chip->child("Delete")->position()));
            }
            QCOMPARE(Graphics::label(chips.first()->child("Text"))->lineCount(), 1);
            page->destroyNow();
        }
        // The scales and the screen are global, and the tests that follow go on with the page that
        // is still open.
        IOSDevices::SetTextScale(IOSDevices::_100);
        IOSDevices::SetPPIScale(IOSDevices::_100);
        Screen::describe("1125x2436@458");
    }

    // The catalogue no longer offers the recorded component: at first it lacks that component only, then the
    // facility belongs to a category without components.
    void recordedComponentsAreKept()
    {
        // Line, text and component are fetched before the catalogue changes, since afterwards the
        // component can't be looked up there.
        const auto line = lineOf(second.seq);
        const QString recorded = line->Rsc_Equip->e_components;
        const auto component = line->DB_Eq_Component().value(0);
        QVERIFY(component);
        const std::function<void()> changes[] = {
            [&] { company.tables().remove<DB_Eq_Component>(component->id); },
            [&] {
                company.tables().change<DB_Facility>(second.seq,
                                                     [](DB_Facility &row) { row.sysname = "none"; });
            }};
        for (const auto &change : changes) {
            {
                const auto pause = company.pause();
                change();
            }
            TestDevice::synchronise();
            tapHeader("設備修繕_編輯");
            auto *description = openView()->componentBelow<InputField>();
            // The added text gives the form something to send and shows below that it arrived:
            // 接頭滴水 becomes 接頭滴水漏水 and, in the second round, 接頭滴水漏水漏水. e_components must come
            // through unchanged each time.
            description->setText(description->text() + "漏水");
            tapHeader("設備修繕_編輯_確認");
            tapText("確定");
            TestDevice::runUntil([] { return !seen("設備修繕-編輯"); });
            pass(0.5);
            QVERIFY(seen('(' + component->name + ')'));
            const auto pause = company.pause();
            const auto sent = company.tables().find<DB_Rsc_Equip>(line->Rsc_Equip->id);
            QVERIFY(sent->e_desc.endsWith("漏水"));
            QCOMPARE(sent->e_components, recorded);
        }
    }

    // Two people have added the same facility to the report, and the user's photo can't be sent, because all
    // three photo places are taken. The page shows both descriptions and the pending photo.
    void everythingIsShown()
    {
        DB_Rsc_Equip line;
        line.rsc_id = report->Rsc_Post->id;
        line.comid = report->Rsc_Post->comid;
        line.e_seq = second.seq;
        line.e_desc = "漏水";
        {
            // The pause ends with this block, before the device synchronises with the company.
            const auto pause = company.pause();
            company.tables().add(line);
        }
        TestDevice::synchronise();
        report->Reload();
        // Picks the user's own line, which differs from the one just added by its description.
        const auto shown = *std::ranges::find_if(report->Facilities(), [&](const auto &each) {
            return each->Rsc_Equip->e_seq == second.seq && each->Rsc_Equip->e_desc != "漏水";
        });
        shown->Rsc_Equip->e_desc = "生鏽";
        // pic1 to pic3 are the three places, all filled. The photo under "+4" has none, so it
        // stays on the device, and its cell is the one that waits.
        shown->Rsc_Equip->e_pics = R"({"pic1":"a.png","pic2":"b.png","pic3":"c.png","+4":"mine.png"})";
        db_inter::Save(*shown->Rsc_Equip);
        PageBase::MoveBack();
        pass(0.5);
        // Opened directly, because two lines now have the same facility and its name would not
        // tell them apart.
        EquipmentView::open({}, report, shown);
        pass(0.5);
        QVERIFY(seen("漏水") && seen("生鏽"));
        const auto photos = openView()->componentsBelow<UIPhotoCell>();
        QCOMPARE(std::ranges::count_if(photos,
                                       [](UIPhotoCell *photo) { return photo->property("waits").toBool(); }),
                 1);
    }

    void othersDeleteItsFacility()
    {
        // In the first round the facility disappears while the form is open. In the second it is
        // already missing when the form opens, and removing it again changes nothing. Saving has
        // to work in both.
        for (int edit = 0; edit < 2; ++edit) {
            tapHeader("設備修繕_編輯");
            {
                const auto pause = company.pause();
                company.tables().remove<DB_Facility>(second.seq);
            }
            TestDevice::synchronise();
            QVERIFY(!inter_DB_Facility::GetById(second.seq));
            tapHeader("設備修繕_編輯_確認");
            tapText("確定");
            TestDevice::runUntil([] { return !seen("設備修繕-編輯"); });
            pass(0.5);
            QVERIFY(seen(second.name)); // the report still shows the deleted facility
        }
    }

    // Others remove a facility from the report while the user describes it. Its view closes, and the tab no
    // longer lists it.
    void othersDeleteTheLine()
    {
        PageBase::MoveBack();
        pass(0.5);
        tapText(first.name);
        tapHeader("設備修繕_編輯");
        {
            // The line is marked as deleted at the company, and the device isn't synchronised
            // here. It learns of the deletion only after the user confirms the form.
            const auto pause = company.pause();
            for (const auto &line : report->Facilities()) {
                if (line->Rsc_Equip->e_seq == first.seq)
                    company.tables().change<DB_Rsc_Equip>(line->Rsc_Equip->id,
                                                          [](DB_Rsc_Equip &row) { row.is_del = 1; });
            }
        }
        tapHeader("設備修繕_編輯_確認");
        tapText("確定");
        TestDevice::runUntil([] { return !seen("設備修繕-編輯"); });
        pass(0.5);
        QVERIFY(!seen("設備修繕") && !seen(first.name));
    }

    // The user deletes the last facility that is left in the report.
    void theUserDeletesALine()
    {
        const auto last = report->Facilities().last();
        const QString name = last->Facility()->Facility->name;
        // Deletes from the list first and cancels. The tap on the name then shows that the line is
        // still there, before it is deleted from its own view.
        tap(seen(name)->parentNode()->child("Button1"));
        answerQuestion("取消");
        tapText(name);
        tapHeader("設備修繕_刪除");
        answerQuestion("確定");
        TestDevice::runUntil([&] { return !seen(name); });
        pass(0.5);
        QVERIFY(!seen("設備修繕") && seen("無資料"));
        const auto pause = company.pause();
        // The company keeps a deleted line and marks it, so it can still be found by its id.
        QCOMPARE(company.tables().find<DB_Rsc_Equip>(last->Rsc_Equip->id)->is_del, 1);
    }
};

// The macro of precompiled.h registers the test under its name instead of defining main(), so
// several tests can share a program. This variant creates a QGuiApplication, which the views need.
QTEST_MAIN(tst_Equipment)
#include "tst_Equipment.moc"
