/*
 * Shows the replies to a report as bubbles and lets users add replies or delete their own. fill()
 * reads the replies and creates a bubble for a row on request, while a coroutine stores the
 * photos. Adding and deleting both go through saveAndSend(), which saves first, then synchronizes,
 * and finally reloads the report and calls fill() again. The page may be closed in the meantime,
 * so callbacks that outlast a call hold it as a Ref and test it before use.
 */
#include "repair/board/MessageBoard.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "repair/board/UIMessagePanel.h"
#include "repair/texts/ReportTexts.h"
#include "repair/texts/Rights.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/PageBase.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sync/LoadingSignals.h"
#include "storage/sync/SavedWork.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/widgets/display/UITalkBubble.h"
#include "ui/widgets/display/UIThumb.h"
#include "ui/widgets/display/UIThumbViewer.h"
#include "ui/widgets/pages/LazyRows.h"

// Saves a change, sends pending replies and rebuilds the tab. Returns false if saving failed.
static bool saveAndSend(const Ref<TessaroUI::UIPage> &Page, const MessageBoard::Report &R,
                        const std::function<void()> &save)
{
    const SavedWork saved(DB_TableBase_rsc::I());
    // If saving fails, nothing is sent and the page stays as it is; the caller decides what to do
    // with its widgets.
    if (!Confirm::Save(*saved.database, save))
        return false;
    LoadingSignals::sending(saved, db_inter::DoSyncNewPost(), "[[正在同步]]...", [=] {
        // Page and R are reference parameters, but [=] copies them, so the callback can run after
        // this function has returned. The reload comes before fill(), which would otherwise list
        // the old replies.
        R->Reload();
        if (Page)
            MessageBoard::fill(Page.get(), R);
        PhotoFiles::clean();
    });
    // This only tells that the change was saved. The result of the synchronization isn't part of
    // it.
    return true;
}

// Returns the head of a message: author, company, time, and whether residents can read it.
static QString titleOf(const DB_Rsc_Post &post, const QString &email)
{
    const auto [color, letter] = ReportTexts::badge(post.f_type);
    QString title = QString("<b><color=%1>[%2]</color></b> %3\n").arg(color, letter, post.p_name);
    if (!email.isEmpty())
        title += email + '\n';
    title += "<color=#808080>" + post.p_from + "</color>\n";
    // Only the value 1 counts as public; 0 and any other number are shown as hidden from
    // residents.
    const bool isPublic = post.inh_visible == 1;
    title += "<color=#808080>" + post.c_date.toString(u"yyyy-MM-dd HH:mm") + "</color> ";
    title += isPublic ? "<color=#3c763d>" : "<color=#e08a11>";
    return title + Translator::Translate(isPublic ? "[[公開訊息]]" : "*[[對住戶隱藏]]*") + "</color>";
}

static UITalkBubble *bubbleOf(TessaroUI::UIPage *Page, const MessageBoard::Report &R,
                              const MessageBoard::Report &reply)
{
    const DB_Rsc_Post &post = *reply->Rsc_Post;
    QStringList tags;
    for (const auto &user : reply->Extras().tags)
        tags.append(user.name);
    // The raw pointer is wrapped in a Ref, so that the callback can tell whether the page still
    // exists when the user deletes the message.
    const auto drop = [=, Page = Ref(Page)] {
        // If the deletion fails, show the bubble again, because it removes itself.
        if (!saveAndSend(Page, R, [reply] { reply->Delete(); }) && Page)
            MessageBoard::fill(Page.get(), R);
    };
    // Other users' messages get an empty callback instead of drop.
    const bool isOwn = post.p_userid == OAuthController::User().account;
    auto *bubble = UITalkBubble::Load({.Title = titleOf(post, reply->Extras().p_email),
                                       .Content = reply->Extras().f_content,
                                       .Tags = tags,
                                       .OnClick_DelBTN = isOwn ? std::function<void()>(drop) : nullptr});
    const QStringList photos = reply->Extras().f_pics;
    if (!photos.isEmpty()) {
        auto *strip = UIThumbViewer::Load();
        for (const QString &name : photos) {
            const QString address = post.PhotoAddress(name);
            strip->AddChild(UIThumb::Load(address, address));
        }
        bubble->AddChild(strip);
    }
    return bubble;
}

// Caches the photos of all replies for offline use.
static Task keepPhotos(QList<MessageBoard::Report> replies)
{
    // The coroutine takes the list by value, so the replies stay alive after fill() has returned.
    for (const auto &reply : replies) {
        for (const QString &name : reply->Extras().f_pics)
            co_await TessaroUI::Utility::KeepPicture(UIThumb::Cache(), reply->Rsc_Post->PhotoAddress(name));
        // Waiting for a frame after each reply spreads the work, so a long discussion doesn't hold
        // up the screen.
        co_await nextFrame();
    }
}

void MessageBoard::fill(TessaroUI::UIPage *Page, const Report &R)
{
    Page->Clear();
    SubPage page(Page);
    const auto replies = R->Get_Reply();
    // The callback for an empty discussion runs fill() again, which reads the replies anew.
    if (replies.isEmpty())
        return PageBase::ShowNoData(Page->node(), NoData::Of<DB_Rsc_Post>(), [=] { fill(Page, R); });
    page.space();
    // The lambda keeps its own copy of the list, because rows may be built after fill() has ended.
    const auto make = [=](int row) { return bubbleOf(Page, R, replies[row])->node(); };
    auto *rows = LazyRows::add(Page, int(replies.size()), make);
    rows->start(keepPhotos(replies));
    page.space();
}

static std::shared_ptr<DB_Rsc_Post_NewPost> recordOf(const inter_DB_Rsc_Post &R,
                                                     const UIMessagePanel::Reply &reply)
{
    const J_User &user = OAuthController::User();
    const auto record = R.Add_Reply();
    record->p_gender = QString::number(user.sex);
    record->p_email = reply.email;
    record->f_content = reply.content;
    record->pics = JsonColumn::text(reply.photos);
    record->p_name = OAuthController::AutoGetUserFullName();
    record->p_userid = user.account;
    record->Set_list_tags(reply.tags);
    // The comparison is stored as a number: Public becomes 1, which titleOf() shows as public, and
    // any other state becomes 0.
    record->inh_visible = reply.state == UIMessagePanel::Public;
    return record;
}

void MessageBoard::writeReply(const Ref<TessaroUI::UIPage> &Page, const Report &R)
{
    const auto take = [=](const UIMessagePanel::Reply &reply) {
        // The result goes back to the panel, so it learns whether the reply was saved. The record
        // is created inside the save callback, from the panel's input at that moment.
        return saveAndSend(Page, R, [&] { db_inter::Save(*recordOf(*R, reply)); });
    };
    UIMessagePanel::Load(PageBase::Canvas(), *R, take, Rights::PostAsAdmin());
}
