#include "repair/form/CopyRecipients.h"

#include "core/texts/Translator.h"
#include "repair/form/NewContact.h"
#include "shell/forms/Confirm.h"
#include "shell/lists/UIPageLoopEmail.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/Ticks.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/TessaroUIDialog.h"

void CopyRecipients::open(const Addresses &chosen, const std::function<void(const Addresses &)> &OnBack)
{
    const std::shared_ptr<CopyRecipients> view(new CopyRecipients(chosen));
    PageBase::MoveNext(Translator::Translate("[[抄送給]]"), TessaroUI::UIBox::Height163, 0, 0,
                       [view, OnBack] { OnBack(view->m_chosen); });
    view->build();
}

void CopyRecipients::build()
{
    const PageBase::UIViewGroup &views = PageBase::Target();
    const QString add = "修繕_新提報_新email";
    HeaderButton::AddIcon(add, "New_Add_Circle_Plus", [self = shared_from_this()] {
        NewContact::open([self] { self->DrawPageContacts(); });
    });
    views.StatusGroup->ShowButton(add, false, true);
    m_list = UIPageLoopEmail::Load();
    views.PageGroup->AddChild(m_list);
    m_strip = UIStateLable::Load({.OnValueChanged = [](bool) {}});
    views.Row0->AddChild(m_strip);
    DrawPageContacts();
    PageBase::FillNullItem();
}

void CopyRecipients::DrawPageContacts()
{
    const auto contacts = inter_DB_Rsc_Post::Get_User_Contacts();
    UIPageLoopEmail::Items rows;
    for (const auto &contact : contacts) {
        rows.append(std::make_shared<UISelector3::Metadata>(
            UISelector3::Metadata{.Text0 = contact->contact_name,
                                  .Text1 = contact->contact_email,
                                  .OnClickTrash =
                                      [self = weak_from_this(), contact] {
                                          if (const auto view = self.lock())
                                              view->askToRemove(contact);
                                      },
                                  .IsOn = m_chosen.contains(contact->contact_email)}));
    }
    m_list->Clear();
    m_strip->SetText(Translator::Translate("[[全選]]") + QString(" (%1)").arg(rows.size()));
    Ticks::Show(m_list, rows, m_strip, [self = weak_from_this()] {
        const auto view = self.lock();
        if (!view)
            return;
        view->m_chosen.clear();
        for (const auto &row : view->m_list->Metadatas()) {
            if (row->IsOn)
                view->m_chosen.insert(row->Text1);
        }
    });
    if (rows.isEmpty())
        PageBase::ShowNoData(m_list->node());
}

void CopyRecipients::askToRemove(const std::shared_ptr<DB_Rsc_User_Contact> &contact)
{
    const auto remove = [self = shared_from_this(), contact] {
        const auto drop = [contact] {
            contact->is_del = 1;
            db_inter::Save(*contact);
        };
        const auto finish = [self, contact] {
            self->m_chosen.remove(contact->contact_email);
            self->DrawPageContacts();
        };
        Confirm::Run({.Database = DB_TableBase_rsc::I(),
                      .Save = drop,
                      .Text = "[[正在同步]]",
                      .Tables = {&recordType<DB_Rsc_User_Contact>()},
                      .OnComplete = finish});
    };
    TessaroUI::UIDialog::Load(Translator::Translate("[[從收件人清單移除？]]"),
                              contact->contact_name + '\n' + contact->contact_email, {}, remove);
}
