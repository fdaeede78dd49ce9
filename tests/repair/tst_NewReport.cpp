/*
 * Checks what the form for new reports sends, from the input blocks up to the finished record. The
 * blocks write straight into the shared draft while the tests type, tap and step through choices
 * on a page, and the tests then compare the draft with what the page shows. The user and the
 * residents live in settings that the whole process shares, so init() fills in the user before
 * each test and cleanup() clears both. The tests of copy recipients use a page root of their own
 * and get the selection through a callback.
 */
#include "Community.h"
#include "Seen.h"
#include "TestDevice.h"
#include "core/texts/Translator.h"
#include "core/tools/DateTimeExtensions.h"
#include "repair/form/AccordanceBlock.h"
#include "repair/form/CopyRecipients.h"
#include "repair/form/ReporterBlock.h"
#include "repair/form/SpeedBlock.h"
#include "shell/ShellTypes.h"
#include "shell/pages/OpenForms.h"
#include "shell/pages/PageBase.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/records/DB_Service_Speed.h"
#include "ui/widgets/TessaroUIDialog.h"

// The data sent by the form for new reports.
class tst_NewReport : public QObject {
    Q_OBJECT

    std::optional<Community> community;
    // Made anew by init() and destroyed by cleanup(). Blocks and fields that a test adds to it
    // hold references to the draft and the form.
    TessaroUI::UIPage *page = nullptr;
    ReportDraft draft;
    FormRows form;

    // The one instance that the blocks read as well, so a change made here reaches them without
    // being passed on.
    static UserSetting &setting() { return OAuthController::UserSettingInstance(); }

    // Adds two apartments, one of them empty, and a resident without an apartment.
    static void moveIn()
    {
        using House = UserSetting::InhabitantsData::HidData;
        const auto person = [](const QString &name, int sex) {
            House::InhabitantData person;
            person.iname = name;
            person.isex = sex;
            person.iintid = "id " + name;
            person.iemail = name + "@example.com";
            return person;
        };
        House nowhere, first, second;
        // This resident is listed under "****". The reporter test expects A-1 to be the first
        // apartment on offer, so this entry must not appear before it.
        nowhere.inhabitant = QList<House::InhabitantData>{person("wu", 1)};
        first.inhabitant = QList<House::InhabitantData>{person("wang", 1), person("lee", 0)};
        UserSetting::InhabitantsData all;
        // A-2 gets no residents on purpose. Choosing it has to clear the name, the gender and the
        // email.
        all.data = {{"****", nowhere}, {"A-1", first}, {"A-2", second}};
        setting().com_inhabitants = IntMap<UserSetting::InhabitantsData>{{12, all}};
    }

    // Opens the recipients of copies, with one contact. `chosen` receives the selection when the user goes
    // back.
    static Node *openRecipients(QStringList &chosen, const QStringList &before = {})
    {
        DB_Rsc_User_Contact contact;
        contact.id = 1;
        // The same account that init() signs in.
        contact.sender_user_id = "lin_1";
        contact.contact_name = "chen";
        contact.contact_email = "chen@example.com";
        Community::store<DB_Rsc_User_Contact>({contact});
        // The caller gets this root and has to destroy it, after PageBase::Reset() has taken the
        // pages away.
        Node *root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::修繕);
        // The recipients need a page below them, to which MoveBack() can return.
        PageBase::Target().PageGroup->AddChild(TessaroUI::UIPage::Load());
        // The callback keeps a reference to the caller's list, so that list must live until the
        // page has been left or destroyed.
        CopyRecipients::open(before, [&](const QStringList &addresses) { chosen = addresses; });
        pass(0.5);
        return root;
    }

private slots:
    void initTestCase()
    {
        // QML types have to be registered before a template that uses them is loaded.
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    void init()
    {
        community.emplace();
        J_User &user = setting().User;
        user.company_id = 30;
        user.account = user.username = "lin_1";
        user.email = "lin@example.com";
        Community::grant("rsc", {"post.manage"});
        // Qt Test runs the tests on one object, so without this the draft would still hold the
        // input of the test before.
        draft = {};
        page = TessaroUI::UIPage::Load();
        page->node()->setParentNode(Stage::root());
    }

    void cleanup()
    {
        // Done here and not at the end of the test that switches to English, because a failed
        // QCOMPARE returns from the test at once and would leave the language changed.
        Translator::SetLang("zhtw");
        // The page goes first, while the settings and the community that its blocks use still
        // exist.
        page->node()->destroyNow();
        setting().User = {};
        setting().com_inhabitants.reset();
        community.reset();
    }
    void cleanupTestCase() { Stage::close(); }

    void recordContainsTheInput_data()
    {
        QTest::addColumn<bool>("manages");
        QTest::addColumn<int>("mode");
        QTest::addColumn<bool>("isPublic");
        // The parts of the record joined by blanks: both types, visibility, code of the urgency,
        // flag for holidays, then those of ticket, agent and contact that aren't empty.
        QTest::addColumn<QString>("sent");
        // The two blanks enclose an empty code. The draft holds "B" and a ticket in this case too,
        // but neither gets into the record of an employee.
        QTest::newRow("employee") << false << 0 << true << "9 22 hidden  0 chen";
        QTest::newRow("manager") << true << 0 << true << "1 2 visible B 1 chen";
        // A resident's report that isn't in the public area. The ticket is sent, and the agent is
        // dorel, whereas the customer's row below expects crm.
        QTest::newRow("for a resident") << true << 1 << false << "0 3 visible B 1 ticket dorel chen";
        QTest::newRow("for a customer") << true << 2 << true << "100 104 visible B 1 ticket crm chen";
    }
    void recordContainsTheInput()
    {
        QFETCH(bool, manages);
        QFETCH(int, mode);
        QFETCH(bool, isPublic);
        // init() has granted the permission already, so the employee's case must replace it with
        // an empty list.
        Community::grant("rsc", manages ? QStringList{"post.manage"} : QStringList{});
        draft.mode = ReportDraft::Mode(mode);
        draft.isPublicArea = isPublic;
        draft.ticket = "ticket";
        draft.reporter.contact_user = "chen";
        draft.speed.emplace().code = "B";
        draft.copies = QStringList{"a@example.com", "b@example.com"};
        draft.facilities = {5, 3};
        const auto record = draft.record();
        // These five stay in the list even if they are empty, which keeps their positions fixed.
        // The texts of the loop below are left out when empty.
        QStringList sent{record->p_type, record->f_type, record->inh_visible ? "visible" : "hidden",
                         record->speed_code, QString::number(record->except_holiday)};
        for (const QString &text :
             {record->p_ticketid, record->dorel_agent == "true" ? QString("dorel") : QString(),
              record->crm_agent == "true" ? QString("crm") : QString(), record->contact_user}) {
            if (!text.isEmpty())
                sent << text;
        }
        QTEST(sent.join(' '), "sent");
        QCOMPARE(record->PostAsAdmin == "true", manages);
        // The user's company is 30, but the record doesn't carry it.
        QCOMPARE(record->company_id, "0");
        QCOMPARE(record->list_equips(), QList<int>({5, 3}));
        QCOMPARE(record->email_cc().size(), 2);
        QVERIFY(!record->f_accordance.isNull() && !record->p_from.isNull()); // null texts aren't sent
    }

    void accordanceIsWrittenAsText()
    {
        ReportDraft::Accordance accordance;
        accordance.kind = ReportDraft::Accordance::Resolution;
        accordance.term = "5";
        accordance.month = "3月份";
        accordance.meeting = "2";
        accordance.other = "contract";
        QCOMPARE(accordance.text(), "依第 5 屆\n3月份\n第 2 次委員會決議");
        // The kind alone decides what is written. Term, month and meeting are still filled in, yet
        // only the other text appears.
        accordance.kind = ReportDraft::Accordance::Other;
        QCOMPARE(accordance.text(), "contract");
    }

    void colleaguesReadTheAccordanceInChinese()
    {
        // Must precede the block, whose labels are looked up in English below. The text for the
        // record stays Chinese.
        Translator::SetLang("en");
        SubPage rows(page);
        const AccordanceBlock block(rows, draft, form);
        // Reads through the optional, so the block must have filled in the accordance before this
        // is called.
        const auto text = [this] { return draft.accordance->text(); };
        choose(seen("Based on"), -1);
        QCOMPARE(text(), "由委員 主任委員 發函交辦");
        choose(seen("Requested by"), 1);
        QCOMPARE(text(), "由委員 副主任委員 發函交辦");
        QVERIFY(seen("Vice chair"));
        choose(seen("Based on"), -2);
        choose(seen("Month"), 2);
        // Term and meeting haven't been typed, so two blanks remain where each number would stand.
        QCOMPARE(text(), "依第  屆\n3月份\n第  次委員會決議");
    }

    // The form sends the reporter that it shows, even if the lists of residents are deleted while it is open.
    void shownReporterIsSent()
    {
        moveIn();
        draft.title = "leak";
        // A blank doesn't count as content: the draft stays incomplete until real text replaces it
        // further down.
        draft.content = " ";
        auto *mode = UITextTextXL::Load({.Left = "mode"});
        // Ties a field to a string of the draft, so that typed text arrives there without another
        // step.
        const auto field = [this](const QString &label, QString &typed) {
            auto *field = form.text(label, typed, {.OneLine = true});
            page->AddChild(field);
            return field;
        };
        page->AddChild(mode);
        auto *email = field("email", draft.reporter.email);
        auto *contact = field("contact", draft.reporter.contact_user);
        auto *phone = field("phone", draft.reporter.contact_phone);
        ReporterBlock block(page, mode, {email, contact, phone}, draft, form);
        // Counts siblings from the mode row, below which the block puts its own rows. The row is
        // looked up at each call, because build() may have changed them.
        const auto row = [mode](int below) {
            return mode->node()->parentNode()->children().at(mode->node()->siblingIndex() + below);
        };
        // What the user sees, read from the widgets. The next lambda reads what would be sent, and
        // the test holds the two against each other.
        const auto shown = [&] {
            QStringList texts;
            for (const int below : {2, 4, 6}) // apartment, name and gender
                texts << row(below)->component<UITextTextXL>()->RightTXT();
            return texts.join(' ') + ' ' + email->InputText();
        };
        const auto sent = [this] {
            const ReportDraft::Person &person = draft.reporter;
            return QStringList{person.unit, person.name, QString::number(person.sex), person.id}.join(' ');
        };
        const auto typeContact = [=] {
            contact->SetInputText("chen");
            phone->SetInputText("0912");
        };
        const auto sentContact = [this] {
            return draft.reporter.contact_user + ' ' + draft.reporter.contact_phone;
        };

        block.build(ReportDraft::ForResident);
        // Without any choice the first resident of the first apartment is shown. Sex 1 appears as
        // 先生, and 0 as 小姐.
        QCOMPARE(shown(), "A-1 wang 先生 wang@example.com");
        typeContact();
        choose(row(4), 1);
        QCOMPARE(shown(), "A-1 lee 小姐 lee@example.com");
        QCOMPARE(sent(), "A-1 lee 0 id lee");
        QCOMPARE(sentContact(), "chen 0912");
        // The user may correct the gender. The step after 0 is 1, while the name and the id remain
        // those of lee.
        choose(row(6), 1);
        QCOMPARE(sent(), "A-1 lee 1 id lee");

        // From here on the block can't look residents up in the settings, and has to work with
        // what it took when it was built.
        setting().com_inhabitants.reset();
        choose(row(2), 1);
        // Three blanks: two join the empty name and gender to the apartment, and the third
        // precedes the empty email.
        QCOMPARE(shown(), "A-2   ");
        QVERIFY(!draft.isComplete());
        choose(row(2), -1);
        // Coming back to A-1 selects wang again with his own gender. Neither lee nor the corrected
        // gender is remembered.
        QCOMPARE(sent(), "A-1 wang 1 id wang");
        // The reporter is filled in again, so only the blank content is in the way, as the next
        // two lines show.
        QVERIFY(!draft.isComplete());
        draft.content = "behind the pump";
        QVERIFY(draft.isComplete());

        choose(email->node()->parentNode()->children().at(email->node()->siblingIndex() + 4), 1);
        QVERIFY(!draft.isPublicArea);
        block.build(ReportDraft::ForCustomer); // shows 公領域 again
        QVERIFY(draft.isPublicArea);

        typeContact();
        block.build(ReportDraft::Ordinary);
        QCOMPARE(sentContact(), "chen 0912");
        // An ordinary report comes from the user. The field is empty, but the draft carries the
        // address from init(), and the typed contact survives the change of mode.
        QCOMPARE(email->InputText(), "");
        QCOMPARE(draft.reporter.email, "lin@example.com");
    }

    // The form only gets the selected recipients when the user goes back to it.
    void selectedRecipientsAreUnsavedInput()
    {
        QStringList chosen;
        Node *root = openRecipients(chosen);
        int left = 0;
        // Counts how often leaving goes through. If there is unsaved input, the callback doesn't
        // run at once.
        const auto leave = [&] { OpenForms::leave(RegionEnum_all::修繕, [&] { ++left; }); };
        leave();
        QCOMPARE(left, 1);
        tapText("chen");
        leave();
        // Still 1, because the tap has selected a recipient that the form hasn't received, and a
        // dialog has opened instead.
        QCOMPARE(left, 1);
        // Removes the dialog without an answer, so the selection is still there for MoveBack() to
        // hand over.
        Stage::root()->componentBelow<TessaroUI::UIDialog>()->node()->destroyNow();
        PageBase::MoveBack();
        QCOMPARE(chosen, QStringList("chen@example.com"));
        leave();
        QCOMPARE(left, 2);
        PageBase::Reset();
        root->destroyNow();
    }

    // The user has removed the contact on another device since they selected it. Contacts that they remove
    // here don't get a copy.
    void aSelectedAddressIsKeptWithoutItsContact()
    {
        QStringList chosen;
        // Only chen has a stored contact. The address of wu stands for one whose contact has
        // disappeared.
        Node *root = openRecipients(chosen, {"chen@example.com", "wu@example.com"});
        const Node *address = seen("wu@example.com");
        QVERIFY(address);
        const Node *row = address->parentNode()->parentNode();
        QVERIFY(std::abs(middleOf(address).y() - middleOf(row).y()) < 2); // no room for the missing name
        tap(seen("chen")->parentNode()->parentNode()->child("Trash"));
        pass(1); // until the question takes taps
        tapText("確定");
        TestDevice::runUntil([] { return !seen("chen"); }); // also without a server
        pass(0.5);
        PageBase::MoveBack();
        QCOMPARE(chosen, QStringList("wu@example.com"));
        PageBase::Reset();
        root->destroyNow();
    }

    // Each address can only be added once. The selection is kept.
    void aNewRecipientIsListed()
    {
        QStringList chosen;
        Node *root = openRecipients(chosen);
        tapText("chen");
        tap(PageBase::Target().StatusGroup->node()->child("Buttons")->child("修繕_新提報_新email"));
        pass(0.5);
        const auto fields = PageBase::Target().PageGroup->node()->componentsBelow<InputField>();
        fields[0]->setText("wu");
        // Differs from the stored address only in its capitals, and must still be refused as a
        // duplicate.
        fields[1]->setText("Chen@Example.com");
        tapText("新增");
        pass(0.5);
        QVERIFY(seen("電子郵件已存在"));
        // The blank at the end is dropped: the selection below contains the address without it.
        fields[1]->setText("wu@example.com ");
        tapText("新增");
        // The list shows the contact after the synchronisation has failed, because there is no server.
        TestDevice::runUntil([] { return seen("wu") != nullptr; });
        pass(0.5);
        tapText("wu");
        PageBase::MoveBack();
        // chen was selected before the new contact was added, and the refreshed list has kept
        // that.
        QCOMPARE(chosen, QStringList({"chen@example.com", "wu@example.com"}));
        PageBase::Reset();
        root->destroyNow();
    }

    void dueDateFollowsFromTheUrgency()
    {
        DB_Service_Speed urgent, other;
        urgent.id = 1;
        // The user's company. The other urgency has no company set, and the block must start with
        // this one.
        urgent.company_id = 30;
        urgent.code = "A";
        urgent.processing_days = "3";
        other.id = 2;
        Community::store<DB_Service_Speed>({urgent, other});
        SubPage rows(page);
        SpeedBlock block(rows, draft, form);
        const DateTime today = DateTime::now().date();
        const auto due = [this] { return draft.speed->due.date(); };
        QCOMPARE(draft.speed->code, "A");
        // The block fills in the draft as soon as it is built. Three days are counted as work days
        // from today.
        QCOMPARE(due(), DateTimeExtensions::AddWorkDays(today, 3));

        auto *days = page->node()->componentBelow<InputField>();
        days->setText("9999999"); // beyond the last valid date
        // The text is taken over as typed, but the due date keeps its last valid value.
        QCOMPARE(due(), DateTimeExtensions::AddWorkDays(today, 3));
        QCOMPARE(draft.speed->processing_days, "9999999");
        days->setText("9");
        // The second row below the days switches how they are counted. One step later, 9 means
        // calendar days, so the date is simply today plus 9.
        choose(days->node()->parentNode()->parentNode()->children().at(
                   days->node()->parentNode()->siblingIndex() + 2),
               1);
        QCOMPARE(due(), today.addDays(9));
    }
};

QTEST_MAIN(tst_NewReport)
#include "tst_NewReport.moc"
