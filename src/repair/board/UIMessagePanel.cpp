/*
 * Builds the sheet for a reply, collects what the user enters and hands it to the caller's
 * callback after a confirmation. Load() allows one instance at a time, fills it from the report
 * and registers it with OpenForms. The widgets hold the texts and photos, while the visibility and
 * the tagged people are kept in members; reply() merges both into one Reply, which serves for
 * sending as well as for the test in isFilled(). The sheet falls when the callback has returned
 * true, or when OpenForms::leave() runs the function given by the cancel button.
 */
#include "repair/board/UIMessagePanel.h"

#include "core/texts/Translator.h"
#include "platform/input/Button.h"
#include "repair/board/UIChecklistPanel.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/views/SubPage.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/display/UIThumbViewer.h"
#include "ui/widgets/pages/Sheet.h"
#include "ui/widgets/pages/TessaroUIBox.h"

void UIMessagePanel::Load(CanvasGroup *PreCanvas, const inter_DB_Rsc_Post &iRsc, const OnSend &OnClick_Send,
                          bool SupportPublic)
{
    if (Instance)
        return;
    Instance = UIBase::Load<UIMessagePanel>();
    Instance->m_onSend = OnClick_Send;
    Instance->m_users = iRsc.getTagableUsers();
    // Sorts by name in descending order. This has to be done before the people are shown, because
    // m_tagged stores positions in this list.
    std::ranges::stable_sort(Instance->m_users, std::greater(), &Rsc_Post_Extra::C_Tags::name);
    Instance->build(SupportPublic);
    // The deleter does nothing, because this pointer must not delete the panel. It only presents
    // the panel to OpenForms, until onDestroy() resets it.
    Instance->m_open = {Instance.get(), [](const OpenForm *) {}};
    OpenForms::add(Instance->m_open);
    Instance->node()->component<Sheet>()->rise(PreCanvas);
}

void UIMessagePanel::onDestroy()
{
    m_open.reset();
    UIBase::onDestroy();
}

void UIMessagePanel::build(bool SupportPublic)
{
    constexpr int places = 3;
    auto *page = TessaroUI::UIPage::Load();
    page->node()->setParentNode(m_form);
    SubPage rows(page);
    if (SupportPublic) {
        // Has to be set before the loop, which switches on the item that equals MSGState. Without
        // the switch, the member keeps its initial value Private.
        MSGState = Public;
        auto *visibility = UISwitch::Load();
        for (const auto &[state, text] :
             {std::pair(Public, "[[公開訊息]]"), std::pair(Private, "[[對住戶隱藏]]")})
            UISwitchItem::Load({.Text = Translator::Translate(text),
                                .Parent = visibility,
                                .IsOn = state == MSGState,
                                .OnSelected = [this, state = state](auto) { MSGState = state; }});
        auto *strip = rows.add(TessaroUI::UIBox::Load());
        strip->SetHeight(TessaroUI::UIBox::Height163);
        strip->AddChild(visibility);
    }
    rows.rule();
    m_email = rows.add(UIInputTextXL::Load(
        {.Label = Translator::Translate("[[電子信箱]]"), .Height = 30, .EmailCheck = true}));
    rows.line();
    auto *send = SendBTN->component<Button>();
    // The button stays disabled until the content has more than white space. An e-mail address,
    // photos or tags alone don't enable it.
    send->setInteractable(false);
    m_content = rows.add(UIInputTextXL::Load({.Label = ChoiceRow::label("[[內容]]", true),
                                              .SupportRichTextLabel = true,
                                              .OnValueChanged = [send](const QString &text) {
                                                  send->setInteractable(!text.trimmed().isEmpty());
                                              }}));
    rows.line();
    TagBTN = rows.add(UITextTextXL::Load({.Left = Translator::Translate("[[標註]]"),
                                          .Right = "0",
                                          .Icon = VYAB::Icon("New_ArrowR"),
                                          .OnClick = [this](auto) { openTags(); }}));
    rows.gap();
    auto *strip = rows.add(UIThumbViewer::Load());
    // Each place gets a picker at once, so reply() has an entry for each place, in the same order,
    // even if no photo was taken.
    for (int i = 0; i < places; ++i) {
        PICs.append(UIPhotoPickerItem::Load());
        strip->AddChild(PICs.last());
    }
    CancelBTN->component<Button>()->onClick.add([this] {
        OpenForms::leave(*this, [sheet = Ref(node()->component<Sheet>())] {
            if (sheet)
                sheet->fall();
        });
    });
    send->onClick.add([this] { askToSend(); });
}

void UIMessagePanel::openTags()
{
    QList<UIChecklistPanel::Choice> choices;
    // The choices have the same order as m_users, so the indexes that come back can be stored in
    // m_tagged as they are.
    for (int i = 0; i < m_users.size(); ++i)
        choices.append({m_users[i].name, m_users[i].role, m_tagged.contains(i)});
    UIChecklistPanel::Load(TessaroUI::Utility::FindCanvasRoot(node()), Translator::Translate("[[標註]]"),
                           choices, [self = Ref(this)](const QSet<int> &chosen) {
                               if (!self)
                                   return;
                               // Replaces the whole selection, so people who were deselected are
                               // dropped too.
                               self->m_tagged = chosen;
                               self->TagBTN->SetRightTXT(QString::number(chosen.size()));
                           });
}

UIMessagePanel::Reply UIMessagePanel::reply() const
{
    Reply reply{m_email->InputText().trimmed(), m_content->InputText().trimmed(), {}, MSGState, {}};
    for (const UIPhotoPickerItem *slot : PICs)
        reply.photos.append(slot->GetPICPhoto());
    // Goes through m_users because a QSet has no defined order. If m_tagged holds 2 and 0, the
    // tags are person 0 and then person 2.
    for (int i = 0; i < m_users.size(); ++i) {
        if (m_tagged.contains(i))
            reply.tags.append(m_users[i]);
    }
    return reply;
}

bool UIMessagePanel::isFilled() const
{
    if (m_isSaved) // the sheet is closing
        return false;
    const Reply written = reply();
    // The list of photos has entries even without a photo, so the joined paths are tested instead
    // of the list. The visibility doesn't count as input.
    return !written.email.isEmpty() || !written.content.isEmpty() || !written.tags.isEmpty() ||
           !written.photos.join(QString()).isEmpty();
}

void UIMessagePanel::askToSend()
{
    const QString hidden = MSGState == Private ? "[[此留言不對住戶顯示]]\n" : "";
    TessaroUI::UIDialog::Load(Translator::Translate("[[新增留言]]"),
                              Translator::Translate(hidden + "[[是否送出留言？]]"), {}, [self = Ref(this)] {
                                  // If the callback returns false, the sheet stays open with all
                                  // its input, and the user can try again.
                                  if (!self || !self->m_onSend(self->reply()))
                                      return;
                                  // Must come before fall(), so that isFilled() doesn't report the
                                  // saved text as unsaved input.
                                  self->m_isSaved = true;
                                  self->node()->component<Sheet>()->fall();
                              });
}
