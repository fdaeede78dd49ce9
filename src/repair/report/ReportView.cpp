#include "repair/report/ReportView.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "repair/board/MessageBoard.h"
#include "repair/collector/Collector.h"
#include "repair/equipment/EquipmentTab.h"
#include "repair/process/Process.h"
#include "repair/report/ReplyRecord.h"
#include "repair/texts/ReportTexts.h"
#include "repair/texts/Rights.h"
#include "shell/forms/Confirm.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/UIPageGroup.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "ui/widgets/TessaroUIDialog.h"

using TessaroUI::UIPage;
using Status = DB_Rsc_Post::f_statusEnum;

static const QString content = "內容詳情", board = "留言板", process = "流程", equipment = "設備";
static const QString deleteButton = "修繕內容_刪除", replyButton = "修繕內容_新留言",
                     addButton = "修繕內容_新增設備";

void ReportView::open(const Arguments &arguments)
{
    if (!arguments.R)
        return Debug2::LogWarning("修繕紀錄已被刪除！");
    const std::shared_ptr<ReportView> view(new ReportView(arguments));
    view->build();
}

void ReportView::build()
{
    const auto self = shared_from_this();
    PageBase::MoveNext(Translator::Translate("[[修繕內容]]"), TessaroUI::UIBox::Height255,
                       TessaroUI::UIBox::Height163, 0, [self] { self->leave(); });
    addInfo();
    addButtons();
    m_pages = UIPageGroup::Load();
    PageBase::Target().PageGroup->AddChild(m_pages);
    addTabs();
    PageBase::FillNullItem();
}

void ReportView::addInfo()
{
    static const QStringList steps{"新案件", "處理中", "申請驗收", "驗收通過"}; // of a vendor
    const DB_Rsc_Post &post = *m.R->Rsc_Post;
    const Rsc_Post_Extra &extras = m.R->Extras();
    const bool isStep = steps.contains(m.Status);
    const QString state = isStep ? m.Status : ReportTexts::status(post.f_status);
    const QString gender =
        codeKey<Rsc_Post_Extra::p_genderEnum>(QString::number(extras.p_gender)).value_or(QString());
    m_info = UIInfo::Load({.TextL1 = post.p_from,
                           .TextL2 = post.p_name + " (" + Translator::Translate(gender) + ')',
                           .TextL3 = Translator::Translate("[[電子郵件]]"),
                           .TextL4 = ReportTexts::orNone(extras.p_email),
                           .TextR1 = Translator::Translate(isStep ? "[[進度]]" : "[[處理狀態]]"),
                           .TextR2 = {.Text = Translator::Translate("[[" + state + "]]")},
                           .TextR3 = Translator::Translate("[[提報時間]]"),
                           .TextR4 = post.c_date.toString(u"yyyy-MM-dd HH:mm")});
    PageBase::Target().Row0->AddChild(m_info);
}

void ReportView::addButtons()
{
    const auto self = shared_from_this();
    if (m.R->Rsc_Post->f_statusE() == Status::新件 && m.Overview == OverviewState::Overview)
        HeaderButton::AddIcon(deleteButton, "New_Trash", [self] { self->askToDelete(); });
    HeaderButton::AddIcon(replyButton, "New_Msg", [self] { self->writeReply(); });
    HeaderButton::AddIcon(addButton, "New_資產設備", HomeControllerRsc::JumpIn);
}

void ReportView::addTabs()
{
    auto *tabs = UISwitch::Load();
    for (const QString &name : {content, board, process, equipment}) {
        auto *item = UISwitchItem::Load(
            {.Text = Translator::Translate("[[" + name + "]]"),
             .Parent = tabs,
             .OnSelected = [self = shared_from_this(), name](auto) { self->choose(name); }});
        if (name == equipment)
            m_equipment = item;
    }
    PageBase::Target().Row1->AddChild(tabs); // it turns its first tab on
}

void ReportView::choose(const QString &tab)
{
    Debug2::Log("修繕.修繕內容." + tab);
    const QMap<QString, QString> buttons{{content, deleteButton},
                                         {board, replyButton},
                                         {equipment, EquipmentTab::canChange(m.R) ? addButton : QString()}};
    PageBase::Target().StatusGroup->ShowButton(buttons.value(tab), false, true);
    if (!m_pages->FindPage(tab).first) {
        auto *page = UIPage::Load();
        m_pages->AddChild(tab, page);
        fill(tab, page);
    }
    m_pages->FocusOn(tab);
}

void ReportView::fill(const QString &tab, UIPage *page)
{
    if (tab == content)
        return fillContent(page);
    if (tab == board)
        return MessageBoard::fill(page, m.R);
    if (tab == process)
        return Process::fill({.Page = page,
                              .Info = m_info,
                              .R = m.R,
                              .Overview = m.Overview,
                              .OnChanged = [self = shared_from_this()] { self->m_changed = true; }});
    EquipmentTab::fill(page, m.R);
    if (EquipmentTab::canChange(m.R))
        Collector::serve(
            page,
            {.Kind = HomeControllerRsc::修繕_新增設備,
             .Add = [=, R = m.R](const QList<int> &seqs) { EquipmentTab::AddFacilities(page, R, seqs); },
             .Place = [item = m_equipment] { return item->RectTransformToScreenSpace().center(); }});
}

void ReportView::askToDelete()
{
    const auto drop = [R = m.R] {
        Confirm::Run({.Database = DB_TableBase_rsc::I(),
                      .Save = [R] { R->Delete(); },
                      .Tables = {&recordType<DB_Rsc_Post>()}});
    };
    TessaroUI::UIDialog::Load(
        Translator::Translate("[[刪除提報文件]]?"),
        Translator::Translate("[[這筆提報內容將會遭到刪除，]]\n[[你也將會無法再找到這筆提報文件。]]"), {},
        drop);
}

void ReportView::writeReply()
{
    const auto send = [self = shared_from_this()](const UIMessagePanel::Reply &reply) {
        auto *page = dynamic_cast<UIPage *>(self->m_pages->GetPage(board));
        return MessageBoard::send(page, self->m.R,
                                  [&] { db_inter::Save(*ReplyRecord::of(*self->m.R, reply)); });
    };
    UIMessagePanel::Load(PageBase::Canvas(), *m.R, send, Rights::PostAsAdmin());
}

void ReportView::leave() const
{
    if (m.OnClick_Back)
        m.OnClick_Back();
    if (m_changed && HomeController::Instance)
        HomeController::Instance->SYNC();
}
