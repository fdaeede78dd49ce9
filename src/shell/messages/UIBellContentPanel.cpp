/*
 * Lists the messages in a sheet and leads from a message to its repair report. Load() creates the
 * single panel and fills it with the stored messages, and the events of PushController fill it
 * again when a fetch brings news. A tap runs through open(), which downloads the report if needed,
 * show(), which marks the message as read, and Fly(), which closes the sheet and jumps to the
 * report. The static functions reach the panel through Instance and check it, because a fetch may
 * end after the panel is gone.
 */
#include "shell/messages/UIBellContentPanel.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/input/Button.h"
#include "platform/tree/Tweens.h"
#include "shell/lists/UIpageLoopMS.h"
#include "shell/messages/MessageReports.h"
#include "shell/messages/PushController.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/RegionTable.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/sync/LoadingSignals.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/pages/Sheet.h"

static const QColor quiet(141, 141, 141);

void UIBellContentPanel::Load(CanvasGroup *PreCanvas)
{
    if (Instance)
        return;
    // Instance must be set before FillData(), which does nothing without it.
    Instance = UIBase::Load<UIBellContentPanel>();
    FillData();
    Instance->node()->component<Sheet>()->rise(PreCanvas);
}

void UIBellContentPanel::onCreate()
{
    PageLoop = UIPageLoopStocktaking::Load();
    PageLoop->node()->setParentNode(m_listArea);
    PageLoop->INITSpinner([this] {
        setUsable(false);
        refresh();
    });
    // This event comes before the callback of the fetch, so the rows are already new when
    // refresh() unlocks them.
    listen(PushController::SyncComplete, [](bool) { FillData(); });
    // The rows can be used from here on, while the spinner turns until the callback in refresh()
    // stops it.
    listen(PushController::MessagesCame, [this] {
        FillData();
        setUsable(true);
    });
    CloseBTN->component<Button>()->onClick.add([] { FadeOut(); });
    CheckallBTN->component<Button>()->onClick.add([this] {
        Debug2::Log("全部已讀");
        setUsable(false);
        // Marking changes the state on the server, so refresh() must fetch again before the dots
        // disappear. It also unlocks the rows.
        PushController::MarkAllAsRead(refresh);
    });
}

void UIBellContentPanel::setUsable(bool usable)
{
    auto *area = m_listArea->component<CanvasGroup>();
    area->setBlocksRaycasts(usable);
    area->setInteractable(usable);
    // The spinner, which is outside of the viewport, stays clear.
    auto *rows = PageLoop->SR()->content()->parentNode()->component<CanvasGroup>();
    rows->fade(usable ? 1 : 0.6, {.seconds = 0.2});
}

void UIBellContentPanel::refresh()
{
    PushController::CheckoutMessages([](bool) {
        if (!Instance)
            return;
        Instance->setUsable(true);
        Instance->PageLoop->StopSpinner();
    });
}

void UIBellContentPanel::FillData()
{
    if (!Instance)
        return;
    UIPageLoopStocktaking::Items items;
    QStringList keys;
    for (const auto &message : PushController::GetMessages()) {
        keys << message->pk;
        items << std::make_shared<UIMSCell::Metadata>(UIMSCell::Metadata{
            .Title = TessaroUI::Utility::GetPrettyDate(message->createtime),
            .TitleColor = quiet,
            .Texts = {{.Left = message->title}, {.Left = message->body, .LeftColor = quiet}},
            .OnClick = [message] { open(*message); },
            .DotVisible = !message->opened});
    }
    // Keep the rows if the messages are the same, because the user may be touching one.
    if (std::exchange(Instance->m_keys, keys) == keys && !keys.isEmpty()) {
        for (qsizetype i = 0; i < items.size(); ++i)
            *Instance->PageLoop->Metadatas()[i] = *items[i];
        return Instance->PageLoop->Refresh();
    }
    Instance->PageLoop->SetMetaDatas(items);
    if (items.isEmpty())
        PageBase::ShowNoData(Instance->PageLoop->node(), PushController::WhyNone());
}

// The callback of LoadingSignals::during() takes no argument, so the result travels in a flag that
// both share. It stays false until the download reports success.
static Task download(std::shared_ptr<Database> database, std::shared_ptr<bool> isCurrent)
{
    *isCurrent = co_await MessageReports::download(database, inter_DB_Rsc_Post::Tables());
}

// Downloads the report if it is missing, or if the message is newer.
void UIBellContentPanel::open(const LO_Notification &message)
{
    if (message.id.isEmpty())
        return;
    const auto database = DB_TableBase_rsc::I();
    const bool isHere = bool(inter_DB_Rsc_Post::Get_Repair_Record(message.id));
    const bool wasSynchronised = database->WasSynchronised(); // only the user starts the first download
    if (!isHere && !wasSynchronised) {
        const QString reason = NoData::Text(DB_TableBase_rsc::Schemes(), "[[正在同步資料]]");
        // A report that is here and not due opens immediately. If it is here but due, it is
        // downloaded first, and after a failure the old one is shown.
        UINotification::Show(Translator::Translate(reason));
    } else if (isHere && !(wasSynchronised && MessageReports::areDue(*database))) {
        show(message, true);
    } else {
        const auto isCurrent = std::make_shared<bool>(false);
        LoadingSignals::during(
            download(database, isCurrent), "[[正在同步資料]]",
            [message, isCurrent] { show(message, *isCurrent); }, database);
    }
}

void UIBellContentPanel::show(const LO_Notification &message, bool isCurrent)
{
    const auto report = inter_DB_Rsc_Post::Get_Repair_Record(message.id);
    // If the download failed, the message stays unread, so that the user can see that there is
    // something newer.
    if (isCurrent && !message.opened)
        PushController::MarkAsRead(message.pk);
    // A missing report counts as deleted only if the data is current. Otherwise nothing opens,
    // because the report may just not have arrived.
    if (isCurrent || report)
        Fly(report);
}

bool UIBellContentPanel::Fly(const std::shared_ptr<inter_DB_Rsc_Post> &Post)
{
    if (!Post) {
        UINotification::Show(Translator::Translate("[[這筆資料已被刪除]]"));
        return false;
    }
    Debug2::LogFormat("飛～ id:{0}", {Post->Rsc_Post->id});
    FadeOut();
    RegionTable::JumpTo(RegionEnum_all::修繕, 0, Post->Rsc_Post->id);
    return true;
}

void UIBellContentPanel::FadeOut(std::function<void()> OnComplete)
{
    // Without an open panel, OnComplete isn't called.
    if (Instance)
        Instance->node()->component<Sheet>()->fall(std::move(OnComplete));
}
