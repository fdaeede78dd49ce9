/*
 * Runs the home scene on a clock that is stepped by hand and checks how rights, modules,
 * communities, menu, forms and views act on one another. Most tests call signIn() to fill the
 * shared user setting and then open(), which loads the scene of one module from it, so the setting
 * has to be complete before the load. The setting, PageBase, RegionTable and HomeControllerRsc
 * keep static state that outlives a test function, and a test that puts its own handler or entry
 * there takes it out again. Some later tests use the scene that an earlier one left open, so their
 * order in the class matters.
 */
#include "shell/home/HomeControllerRsc.h"

#include "Seen.h"
#include "core/signin/OAuthController.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Living.h"
#include "platform/tree/Stage.h"
#include "shell/ShellTypes.h"
#include "shell/home/UIMenu.h"
#include "shell/pages/OpenForms.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/RegionTable.h"
#include "shell/start/WelcomeController.h"
#include "storage/SignInListener.h"
#include "storage/queries/db_inter.h"
#include "ui/notifications/NotificationItem.h"
#include "ui/notifications/PushCell.h"
#include "ui/notifications/UINotification.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/Simulator.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/UILoadingPanel.h"

#include <QTest>

class tst_HomeScene : public QObject {
    Q_OBJECT

    QTemporaryDir m_folder;

    // Builds the rights for community 27 in both modules: "equip" goes to the software "dorel",
    // while other rights go to "inventory". With {"equip", "stock"}, for example, both get one
    // enabled action. The community is listed under both modules whatever the rights are, so a
    // test of a missing right differs only in these actions.
    static void signIn(const QStringList &rights)
    {
        // The lists must exist even when they are empty, because the loop dereferences
        // software_functions.
        J_User::J_softwares residents{.code = "dorel", .software_functions = {{}}};
        J_User::J_softwares assets{.code = "inventory", .software_functions = {{}}};
        for (const QString &right : rights) {
            auto &software = right == "equip" ? residents : assets;
            *software.software_functions
                << J_User::J_softwares::J_software_functions{.action = right, .enable = 1};
        }
        UserSetting &setting = OAuthController::UserSettingInstance();
        setting.User.account = "somebody";
        setting.User.buildings = {{{.building_id = 27, .softwares = {{residents, assets}}}}};
        // Emptied first, so that communities 28 to 30, which some tests add, don't reach the next
        // sign-in.
        setting.RSC_COMs = setting.AST_COMs = {};
        setting.RSC_COMs.insert(27, "Tower");
        setting.AST_COMs.insert(27, "Tower");
        setting.COMID = 27;
    }

    // The module has to be set before LoadSceneAuto(), which takes no argument and finds it in
    // homeType. As time only moves by hand, the scene isn't complete until the clock has been
    // stepped.
    static void open(OAuthController::HomeType module)
    {
        OAuthController::homeType = module;
        Database::PreventSyncLoop = true;
        OAuthController::LoadSceneAuto();
        Clock::step();
        Clock::step();
    }

    // Joins the tabs in the order of Region and puts a star before the selected one, as in "*耗材
    // 耗材盤點 Scan". One comparison thus covers which tabs exist, their order and the selection.
    static QString tabs()
    {
        QStringList names;
        for (const auto &[name, tab] : HomeController::Instance->Region)
            names << (tab->IsOn() ? '*' + name : name);
        return names.join(' ');
    }

private slots:
    void initTestCase()
    {
        // Databases are created below this path, so it has to point to the temporary folder before
        // a scene is loaded.
        SettingFile::LocalDataPath = m_folder.path();
        registerShellTypes();
        listenToSignIn();
        WelcomeController::INIT = true;
        // Set before the stage opens, so that no time passes between the steps of a test.
        Clock::stepByHand(true);
        Stage::open();
    }

    void cleanupTestCase()
    {
        Stage::close();
        Clock::step();
    }

    // "last" is the region that was selected before the scene is loaded, and "shown" is the result
    // of tabs(). If the last region has no tab any more, the first tab is selected instead.
    void regionsByRight_data()
    {
        QTest::addColumn<int>("module");
        QTest::addColumn<QStringList>("rights");
        QTest::addColumn<RegionEnum_all>("last");
        QTest::addColumn<QString>("shown");
        using enum RegionEnum_all;
        const int rsc = OAuthController::RSC, ast = OAuthController::AST;
        QTest::newRow("all") << rsc << QStringList{"equip"} << 盤點
                             << "修繕 養護巡檢 *盤點 資產設備 BIM Scan";
        // Without "equip", 養護巡檢 and 盤點 disappear. The last region was 盤點, so the star moves to 修繕.
        QTest::newRow("last one is gone") << rsc << QStringList() << 盤點 << "*修繕 資產設備 BIM Scan";
        // 修繕 doesn't belong to this module, so the selection falls back to 財產. The right
        // "property" brings the first two tabs and "stock" the next two.
        QTest::newRow("other module")
            << ast << QStringList{"property", "stock"} << 修繕 << "*財產 財產盤點 耗材 耗材盤點 Scan";
        QTest::newRow("stock only") << ast << QStringList{"stock"} << 財產 << "*耗材 耗材盤點 Scan";
        // Scan needs no right, so there is still one tab to select.
        QTest::newRow("nothing") << ast << QStringList() << 財產盤點 << "*Scan";
    }

    void regionsByRight()
    {
        QFETCH(int, module);
        QFETCH(QStringList, rights);
        QFETCH(RegionEnum_all, last);
        signIn(rights);
        // Must come before open(), because the loaded scene starts from this region if it has a
        // tab.
        PageBase::OnRegion = last;
        open(OAuthController::HomeType(module));
        // QTEST fetches the expected value from the column "shown" itself.
        QTEST(tabs(), "shown");
        QCOMPARE(RegionTable::Tabs.size(), HomeController::Instance->Region.size());
        // Only the selected region may have an entry after loading. A second one would be a region
        // that the previous scene left behind.
        QVERIFY(PageBase::Regions.contains(PageBase::OnRegion));
        QCOMPARE(PageBase::Regions.size(), 1u);
    }

    void nobodyJumpsWithoutTheRight()
    {
        signIn({"stock"});
        PageBase::OnRegion = RegionEnum_all::耗材;
        open(OAuthController::AST);
        // The user has no right to 財產, so there is no tab for it and the jump must change nothing.
        // The next jump shows that a permitted target still works.
        RegionTable::JumpTo(RegionEnum_all::財產, 0, 1);
        QCOMPARE(tabs(), "*耗材 耗材盤點 Scan");
        RegionTable::JumpTo(RegionEnum_all::耗材盤點, 0, 1);
        QCOMPARE(tabs(), "耗材 *耗材盤點 Scan");
    }

    void aJumpBuildsThePageOnce()
    {
        // Static, because the member functions of a local class can't use automatic variables of
        // the function around it.
        static int built = 0;
        struct Page : PageBase {
            void INIT() override { ++built; }
            // A page that already exists is reopened rather than initialised. Counting both in the
            // same variable reveals a jump that does one after the other.
            void Reopen() override { INIT(); }
        };
        signIn({"equip"});
        PageBase::OnRegion = RegionEnum_all::盤點;
        RegionTable::Entries[RegionEnum_all::修繕] = {.Page = [](Node *tab) { tab->add<Page>(); }};
        open(OAuthController::RSC);
        // The first round jumps to a region without a page, the second to one that was shown
        // before, and the third to the region that is already selected.
        for (const RegionEnum_all from : {RegionEnum_all::盤點, RegionEnum_all::盤點, RegionEnum_all::修繕}) {
            RegionTable::SelectTab(from);
            // SelectTab() may build the page itself, as in the third round, so counting starts
            // after it.
            built = 0;
            RegionTable::JumpTo(RegionEnum_all::修繕, 0, 1);
            Clock::step();
            QCOMPARE(built, 1);
        }
        // The entries outlive this test, and later scenes must not build the local Page.
        RegionTable::Entries.clear();
    }

    // Also if the user has lost the right to the region meanwhile.
    void aFilledFormStaysUntilItsRegionIsLeft()
    {
        struct Form : OpenForm {
            // A form that is always filled stands for input that would be lost if its region were
            // closed.
            bool isFilled() const override { return true; }
        };
        signIn({"equip"});
        PageBase::OnRegion = RegionEnum_all::盤點;
        open(OAuthController::RSC);
        // Shows later whether this node has survived. A reloaded scene would have another one.
        const Ref<Node> home(HomeController::Instance->node());
        const auto form = std::make_shared<const Form>();
        OpenForms::add(form);

        // Takes away the right to 盤點 while the form there is still filled.
        signIn({});
        RegionTable::SelectTab(RegionEnum_all::修繕);
        UIMenu::Instance->OnClick_MenuBTN();
        // A reload would now destroy the form. The scene therefore has to stay, and only the menu
        // closes.
        HomeController::Renew();
        Clock::step(UIMenu::Duration);
        Clock::step();
        QVERIFY(home && !UIMenu::Instance->IsVisible());

        const auto asked = [] { return Living::all<TessaroUI::UIDialog>().size(); };
        // Neither the region that is left nor the target contains the form, so nothing is asked.
        // The jump to 盤點 then leads to the region of the form: it asks first, and the selection
        // stays at 資產設備 until there is an answer.
        RegionTable::JumpTo(RegionEnum_all::資產設備, 0, 1);
        QCOMPARE(asked(), 0);
        RegionTable::JumpTo(RegionEnum_all::盤點, 0, 1);
        QCOMPARE(asked(), 1);
        QCOMPARE(PageBase::OnRegion, RegionEnum_all::資產設備);
        // Removed by hand, since nobody answers the question and later tests count dialogs.
        Living::all<TessaroUI::UIDialog>()[0]->node()->destroyNow();

        // In another community, it would be saved in the wrong place.
        OAuthController::UserSettingInstance().RSC_COMs.insert(29, "Garden");
        HomeController::Instance->SwitchCommunity(29);
        QVERIFY(!PageBase::Regions.contains(RegionEnum_all::盤點));
    }

    void theMenuClosesMessagesAndHidesCards()
    {
        signIn({"equip"});
        open(OAuthController::RSC);
        const Node *card = UINotification::Keep("card")->node();
        // Counts messages even if they are hidden, so zero means that they are gone. The kept card
        // isn't counted; it only becomes inactive while the menu is open.
        const auto messages = [] {
            return UINotification::Instance()->node()->componentsBelow<PushCell>().size();
        };
        UINotification::Show("message");
        pass(0.3);
        tap(PageBase::Target().StatusGroup->node()->child("Menu"));
        pass(UIMenu::Duration + 0.1);
        QVERIFY(UIMenu::Instance->IsVisible());
        QCOMPARE(messages(), 0);
        QVERIFY(!card->active());
        // The menu closes the messages that are there when it opens, but it doesn't hold back new
        // ones.
        UINotification::Show("raised while the menu is open");
        pass(1);
        QCOMPARE(messages(), 1);
        UINotification::CloseMessage();
        UIMenu::Instance->OnClick_CloseBTN();
        pass(UIMenu::Duration + 0.1);
        QVERIFY(card->active());
        // Takes the kept card along. Later tests expect that no UINotification exists unless
        // something went wrong.
        UINotification::Instance()->node()->destroyNow();
    }

    void whatTheMenuOpensComesOnce()
    {
        signIn({"equip"});
        UserSetting &setting = OAuthController::UserSettingInstance();
        setting.RSC_COMs.insert(28, "Court");
        // Without a community in the other module, the menu has no reason to offer that module at
        // first.
        setting.AST_COMs = {};
        open(OAuthController::RSC);
        UIMenu *menu = UIMenu::Instance.get();
        int opened = 0;
        // Takes the place of the handler that the scene has set, so a tap on "Court" is only
        // counted and the scene isn't reloaded. The pointer to the menu therefore stays valid
        // until the end of the test.
        menu->OnCommunity = [&](int) { ++opened; };
        menu->OnClick_MenuBTN();
        pass(UIMenu::Duration + 0.1);
        tapText("Court");
        pass(UIMenu::Duration + 0.1);
        QVERIFY(!menu->IsVisible());
        QCOMPARE(opened, 1);
        // Communities of each module are received in the background.
        const auto isOffered = [&](const QString &option) {
            menu->OnClick_MenuBTN();
            pass(UIMenu::Duration + 0.1);
            const bool isSeen = seen(option);
            menu->OnClick_CloseBTN();
            pass(UIMenu::Duration + 0.1);
            return isSeen;
        };
        setting.RSC_COMs.insert(29, "Garden");
        QVERIFY(isOffered("Garden"));
        QVERIFY(!isOffered("資產管理"));
        // The other module is offered as soon as it has a community, here 30.
        setting.AST_COMs.insert(30, "Storehouse");
        QVERIFY(isOffered("資產管理"));
        // Still one: opening and closing the menu must not repeat the earlier choice of "Court".
        QCOMPARE(opened, 1);
    }

    void aCommunityThatCannotBeOpened()
    {
        signIn({"equip"});
        OAuthController::UserSettingInstance().RSC_COMs.insert(28, "Court");
        open(OAuthController::RSC);
        // The database can't be opened, because its path is a folder.
        QVERIFY(QDir(m_folder.path()).mkpath("C28/rsc.sqlite"));
        HomeController::Instance->SwitchCommunity(28);
        // After the failure the old community stays selected and a notification tells the user.
        QCOMPARE(OAuthController::COMID(), 27);
        QVERIFY(Living::all<UINotification>().value(0));
        Living::all<UINotification>()[0]->node()->destroyNow();
        // Only the folder in the place of the database is removed; C28 itself stays. The same
        // switch can now create the file and must succeed.
        QVERIFY(QDir(m_folder.path()).rmdir("C28/rsc.sqlite"));
        HomeController::Instance->SwitchCommunity(28);
        QCOMPARE(OAuthController::COMID(), 28);
        Clock::step();
        Clock::step();
    }

    void anotherModuleLeavesNoView()
    {
        signIn({"equip", "stock"});
        open(OAuthController::RSC);
        // Opens a view, fills it and closes it again without a step of the clock, so its animation
        // has no time to end before the module changes.
        PageBase::MoveNext("form", 0, 0, 0);
        PageBase::FillNullItem();
        PageBase::MoveBack();
        open(OAuthController::AST); // while the closed view is still sliding out
        // A view that is destroyed in the middle of its motion must give back its lock, or moving
        // back would stay blocked in the next scene.
        QCOMPARE(UIMoveable::backmotionlock, 0);
        open(OAuthController::RSC);
        // The new scene has to start at its root with a single title, and the viewer must be the
        // container that is alive now rather than one of an earlier scene.
        QVERIFY(PageBase::Target().StatusGroup->IsRoot());
        QCOMPARE(PageBase::Target().StatusGroup->TitleCount(), 1);
        QCOMPARE(PageBase::Viewer(), Living::all<UIContainer>().first().get());
    }

    // A change of the module doesn't close the databases, so that a synchronisation can continue.
    void anotherModuleEndsNoSynchronisation()
    {
        signIn({"equip", "stock"});
        open(OAuthController::RSC);
        const auto repair = DB_TableBase_rsc::I();
        // Goes to the other module and back, so the test ends where it began. The database of the
        // first module must be the same open object both times.
        for (const char *module : {"資產管理", "修繕售服"}) {
            UIMenu::Instance->OnClick_MenuBTN();
            Clock::step(UIMenu::Duration);
            Clock::step();
            tapText(module);
            QVERIFY(UILoadingPanel::ShownAbove() > 0); // the panel offers the first download
            QVERIFY(DB_TableBase_rsc::I() == repair && !repair->isClosed());
            // Passes on the module that the tap has chosen, so that open() only loads its scene.
            open(OAuthController::homeType);
        }
        QCOMPARE(OAuthController::homeType, OAuthController::RSC);
    }

    void collectedFacilitiesStayInTheirCommunity()
    {
        signIn({"equip"});
        open(OAuthController::RSC);
        HomeControllerRsc::Collection("12");
        // A facility that is collected twice is listed once, and the order of collecting is kept:
        // 12, 12, 7 becomes 12, 7.
        HomeControllerRsc::Collection("12");
        HomeControllerRsc::Collection("7");
        open(OAuthController::RSC);
        QCOMPARE(HomeControllerRsc::ToolRepair()->GetIDs(), QStringList({"12", "7"}));
        // No form is open that could take the facilities, so the button stays disabled even though
        // the list isn't empty.
        QVERIFY(!HomeControllerRsc::ToolRepair()->GetButton(0)->Interactable());

        OAuthController::UserSettingInstance().RSC_COMs.insert(28, "Court");
        // The list survived a reload in community 27, but it must be empty in 28, where the same
        // numbers could belong to other facilities.
        OAuthController::SetCOMID(28);
        open(OAuthController::RSC);
        QCOMPARE(HomeControllerRsc::ToolRepair()->GetIDs(), QStringList());
    }

    void collectedFacilitiesAreOfferedToTheOpenForm()
    {
        signIn({"equip"});
        open(OAuthController::RSC);
        auto *tab = HomeControllerRsc::ToolRepair();
        int offers = 0;
        // Acts like an open form: it enables the button and counts the offer. The comparison adds
        // 1 for the expected form and 0 for another.
        HomeControllerRsc::OfferCollection = [&](HomeControllerRsc::CollectionEnum form) {
            offers += form == HomeControllerRsc::新提報_加入設備;
            tab->GetButton(0)->SetInteractable(true);
        };
        // Showing the box is what triggers the offer, so the button tells afterwards whether the
        // handler ran.
        const auto offered = [&] {
            tab->ShowBox(true);
            return tab->GetButton(0)->Interactable();
        };
        QVERIFY(!offered());
        HomeControllerRsc::CEnum = HomeControllerRsc::新提報_加入設備;
        QVERIFY(offered());
        RegionTable::SelectTab(RegionEnum_all::盤點); // closes the tools for collected facilities
        QVERIFY(!tab->GetButton(0)->Interactable());
        QVERIFY(!offered());
        // Of the three calls of offered(), only the one with an open form reached the handler.
        // Leaving the region ended that form, or the third call would have made it two.
        QCOMPARE(offers, 1);
        open(OAuthController::RSC); // reloads the scene, so no form is open any more
        QCOMPARE(HomeControllerRsc::CEnum, HomeControllerRsc::none);
        // The handler refers to local variables, so it has to go before they do.
        HomeControllerRsc::OfferCollection = {};
    }

    void sizeOfTheFirstDownload_data()
    {
        QTest::addColumn<float>("MB");
        QTest::addColumn<QString>("text");
        // Below one megabyte the size is given in KB, 0.5 × 1024 = 512. Larger sizes are rounded
        // to two decimals without trailing zeros, so 12.3456 becomes 12.35 and 3.0 becomes 3.
        QTest::newRow("small") << 0.5f << "約 512 KB";
        QTest::newRow("large") << 12.3456f << "約 12.35 MB";
        QTest::newRow("whole") << 3.0f << "約 3 MB";
    }

    // Uses the scene that an earlier test has opened.
    void sizeOfTheFirstDownload()
    {
        QFETCH(float, MB);
        QFETCH(QString, text);
        HomeController::Instance->TotalSizeGetted(MB);
        const auto dialog = Living::all<TessaroUI::UIDialog>().last();
        // Collects the texts of the whole dialog, so the check doesn't depend on which node shows
        // the size, and a failure prints what was there.
        QStringList texts;
        for (Node *node : dialog->node()->findChildren<Node *>())
            texts << Graphics::text(node);
        QVERIFY2(texts.join('\n').contains(text), qPrintable(texts.join('\n')));
        dialog->node()->destroyNow();
    }

    // If there are no records to download, as in a new community, the app neither asks nor reports an error.
    void nothingToDownload()
    {
        open(OAuthController::AST);
        const auto shown = [] { return Living::all<TessaroUI::UIDialog>().size(); };
        // Compared with the number before the call, so a dialog that is already open doesn't
        // matter.
        const auto before = shown();
        HomeController::Instance->TotalSizeGetted(0);
        QCOMPARE(shown(), before);
        QVERIFY(!Living::all<UINotification>().value(0));
        // The next test needs the toolbar of this module.
        open(OAuthController::RSC);
    }

    void makesRoomForThe3DView()
    {
        Simulator::INIT(OrientationEnum::Portrait);
        Templates::provide("scenes/ARScene", "import Caretaker\nNode { Node { name: 'View' } }");
        // The scene is loaded in addition to the home scene, so this node stays valid until the
        // end.
        const Node *home = Stage::root()->child("Home");
        Scenes::loadAdditively("ARScene");
        Clock::step();
        Clock::step();
        QCOMPARE(IOSDevices::Orientation(), OrientationEnum::LandscapeLeft);
        // The home scene is only made invisible and lets taps through. It isn't destroyed, so it
        // can return at once when the other scene is unloaded.
        QVERIFY(!home->component<CanvasGroup>()->blocksRaycasts());
        QVERIFY(home->component<CanvasGroup>()->alpha() == 0);
        // The toolbar, which closes the 3D view, is at the right edge with its first tab at the bottom.
        const Node *repair = HomeControllerRsc::ToolRepair()->node();
        const QRect tab = repair->mapRectToItem(Stage::root(), repair->boundingRect()).toRect();
        // The tab reaches from 2436 - 132 = 2304 to the right edge at 2436, and from 938 down to
        // 938 + 187 = 1125.
        QCOMPARE(tab, QRect(2436 - 132, 938, 132, 187));
        Scenes::unload("ARScene");
        Clock::step();
        QCOMPARE(IOSDevices::Orientation(), OrientationEnum::Portrait);
        QVERIFY(home->component<CanvasGroup>()->alpha() == 1);
    }
};

QTEST_MAIN(tst_HomeScene)
#include "tst_HomeScene.moc"
