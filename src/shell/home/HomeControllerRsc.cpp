/*
 * Extends the shared home scene with a list of facilities that is collected on other pages and
 * used on the repair tab. The IDs are held twice: in the static CollectionIDs, which outlives a
 * reload of the scene, and in the box of the repair tab, which onStart() fills again from that
 * list. addTools() gives this tab its tools, and onBoxShown() decides whether the first one can be
 * used. While enabled, the scene also gives way to the 3D viewer and reports new messages.
 */
#include "shell/home/HomeControllerRsc.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/signin/SignInSignals.h"
#include "core/texts/Translator.h"
#include "platform/input/Pointer.h"
#include "platform/tree/Scenes.h"
#include "shell/messages/PushController.h"
#include "shell/messages/UIBell.h"
#include "shell/pages/RegionTable.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "ui/helpers/ParticleCam.h"
#include "ui/helpers/Tutorial.h"
#include "ui/notifications/UINotification.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/TessaroUIDialog.h"

using TessaroUI::UIToolbarItemLabel;

static const QString viewer = "ARScene";

void HomeControllerRsc::onStart()
{
    // CEnum is static, so without this it would still hold the value from before a reload.
    CEnum = none;
    HomeController::onStart();
    // Button 0 is "[[加入]]". It stays disabled until the box is opened while the repair page can
    // take facilities, see onBoxShown().
    ToolRepair()->GetButton(0)->SetInteractable(false);
    ToolRepair()->OnShowBox = [this](bool visible) { onBoxShown(visible); };
    static int community = 0; // the community in which the facilities were collected
    // The exchange stores the current community and returns the previous one. A change from 3 to 5
    // compares 3 with 5 and clears the list, while a reload in 5 compares 5 with 5 and keeps it.
    if (std::exchange(community, OAuthController::COMID()) != OAuthController::COMID())
        CollectionIDs.clear();
    for (const QString &id : CollectionIDs)
        ToolRepair()->AddFacility(id);
}

void HomeControllerRsc::onShown()
{
    HomeController::onShown();
    PushController::CheckoutMessages();
}

void HomeControllerRsc::onEnable()
{
    // The handlers capture `this`, so the subscriptions are members that onDisable() resets.
    m_loaded = Scenes::onLoaded().subscribe([this](const QString &scene) {
        if (scene == viewer)
            makeRoomFor3D(true);
    });
    m_unloaded = Scenes::onUnloaded().subscribe([this](const QString &scene) {
        if (scene == viewer)
            makeRoomFor3D(false);
    });
    m_messages = PushController::SyncComplete.subscribe([](bool isNew) {
        if (isNew)
            UINotification::Show(Translator::Translate("[[您有新訊息]]"));
        UIBell::Dingdong();
    });
}

void HomeControllerRsc::onDisable()
{
    m_loaded = {};
    m_unloaded = {};
    m_messages = {};
}

void HomeControllerRsc::makeRoomFor3D(bool shown)
{
    // Each setting follows `shown`, so the same four calls also restore the normal state. As
    // alpha, `!shown` is 0 or 1, and the hidden canvas gives up its input as well.
    IOSDevices::SetOrientation(shown ? OrientationEnum::LandscapeLeft : OrientationEnum::Portrait);
    Pointer::setMultiTouch(shown);
    CanvasGO->setAlpha(!shown);
    CanvasGO->setBlocksRaycasts(!shown);
}

QList<RegionEnum_all> HomeControllerRsc::regions() const
{
    QList<RegionEnum_all> regions = PageBase::RegionEnum_rsc;
    if (!OAuthController::User().can("dorel", "equip")) {
        regions.removeOne(RegionEnum_all::養護巡檢);
        regions.removeOne(RegionEnum_all::盤點);
    }
    return regions;
}

std::shared_ptr<Database> HomeControllerRsc::database() const { return DB_TableBase_rsc::I(); }

UIToolbarItemLabel::Arguments HomeControllerRsc::tab(RegionEnum_all region)
{
    UIToolbarItemLabel::Arguments arguments = HomeController::tab(region);
    if (region == RegionEnum_all::修繕) {
        addTools(arguments);
        return arguments;
    }
    // Wraps the handler of the base class, so that changing to another tab first hides the box of
    // the repair tab. ToolRepair() is null if there is no Instance or no repair tab in Region.
    arguments.OnSelected = [open = arguments.OnSelected](Node *tab) {
        if (ToolRepair())
            ToolRepair()->ShowBox(false);
        open(tab);
    };
    return arguments;
}

UIToolbarItemLabel *HomeControllerRsc::ToolRepair()
{
    return Instance ? Instance->Region.value(NameOf(RegionEnum_all::修繕)) : nullptr;
}

ParticleCam *HomeControllerRsc::PCam()
{
    static Ref<ParticleCam> camera;
    // The camera is loaded at the first use, and again if the reference has become empty since
    // then.
    if (!camera)
        camera = ParticleCam::Load();
    return camera.get();
}

void HomeControllerRsc::Collection(const QString &ID)
{
    // Only the list is checked for duplicates here. The box is given the ID in either case.
    if (!CollectionIDs.contains(ID))
        CollectionIDs << ID;
    ToolRepair()->AddFacility(ID);
}

void HomeControllerRsc::JumpIn()
{
    const bool skipped = SettingFile::Setting<MainSetting>().SkipTutorial;
    qInfo() << "Skip Tutorial:" << skipped;
    RegionTable::JumpTo(RegionEnum_all::資產設備, 0, 0);
    if (!skipped)
        Tutorial::Load();
}

void HomeControllerRsc::addTools(UIToolbarItemLabel::Arguments &repair)
{
    const auto add = [&](const QString &icon, const QString &text,
                         std::function<void(UIToolbarItemLabel *)> OnClick) {
        repair.ToolButtons << UIToolbarItemLabel::ToolButton{VYAB::Icon(icon), Translator::Translate(text),
                                                             std::move(OnClick)};
    };
    // This tool has to stay the first one, because onStart() and onBoxShown() address it as button
    // 0. It has no click handler here, as OfferCollection provides the action.
    add("New_plus-solid", "[[加入]]", {});
    // Tested while the tab's arguments are put together, so a page has to set ListFacilities
    // before that for the tool to appear.
    if (ListFacilities) {
        add("New_FacilityDetail", "[[設備清單]]", [](UIToolbarItemLabel *tab) {
            if (!tab->GetIDs().isEmpty())
                ListFacilities(tab->GetIDs());
        });
    }
    add("New_Trash", "[[清除清單]]", [this](UIToolbarItemLabel *) { askToClear(); });
    // The tab doesn't exist yet at this point, so the handler looks it up at the time of the
    // click.
    repair.OnLongclick = [] { ToolRepair()->ShowBox(!ToolRepair()->IsVisible()); };
}

void HomeControllerRsc::onBoxShown(bool visible)
{
    // All four conditions are needed to offer the tool. Its state is then left to OfferCollection,
    // and in the other cases, including the hiding of the box, it is disabled.
    if (visible && PageBase::OnRegion == RegionEnum_all::修繕 && CEnum != none && OfferCollection)
        OfferCollection(CEnum);
    else
        ToolRepair()->GetButton(0)->SetInteractable(false);
}

void HomeControllerRsc::askToClear()
{
    // With an empty box the dialog only says that there is no data, and confirming it just hides
    // the box.
    const QString content = ToolRepair()->GetIDs().isEmpty()
                                ? "[[無資料]]"
                                : "[[這筆資料將會遭到刪除，]]\n[[你也將會無法再找到這筆資料。]]";
    TessaroUI::UIDialog::askToDelete(Translator::Translate("[[清除]]"), Translator::Translate(content),
                                     [this] { clearCollection(); });
}

void HomeControllerRsc::clearCollection()
{
    for (const QString &id : ToolRepair()->GetIDs())
        ToolRepair()->RemoveFacitity(id);
    // The static list has to be emptied along with the box, or onStart() would bring the
    // facilities back at the next reload.
    CollectionIDs.clear();
    ToolRepair()->ShowBox(false); // also disables "[[加入]]"
}

void HomeControllerRsc::ListenToSignIn()
{
    SignInSignals::loggedOut.add([] {
        Clear();
        CollectionIDs.clear();
    });
}
