/*
 * Opens a page for the name and e-mail address of a new contact, stores the contact and then
 * returns to the previous page. build() creates the page, its fields write into the members, and
 * the button leads to add(). No owner holds the object: the callbacks of the widgets share it
 * through `self`.
 */
#include "repair/form/NewContact.h"

#include "core/texts/Translator.h"
#include "platform/time/Guard.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/PageBase.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/buttons/TessaroUIButton.h"
#include "ui/widgets/fields/UIInputTextXL.h"

void NewContact::open(const std::function<void()> &OnAdded)
{
    // build() calls shared_from_this(), so the object must already belong to a shared pointer.
    std::make_shared<NewContact>()->build(OnAdded);
}

void NewContact::build(const std::function<void()> &OnAdded)
{
    const auto self = shared_from_this();
    SubPage page("[[新增收件人]]");
    auto *button = TessaroUI::UIButton::Load(
        {.Text = Translator::Translate("[[新增]]"), .OnClick = [self, OnAdded] { self->add(OnAdded); }});
    // The button takes clicks only while there is a name and a valid address.
    const auto check = [self, button] {
        button->SetBlocksRaycasts(!self->m_name.isEmpty() && Welmar::Utility::IsEmail(self->m_email));
    };
    page.rule();
    page.add(UIInputTextXL::Load({.Label = Translator::Translate("[[名稱]]"),
                                  .Height = 30,
                                  .OnValueChanged = [self, check](const QString &text) {
                                      self->m_name = text;
                                      check();
                                  }}));
    page.line();
    page.add(UIInputTextXL::Load({.Label = Translator::Translate("[[電子郵件]]"),
                                  .Height = 30,
                                  .OnValueChanged =
                                      [self, check](const QString &text) {
                                          // Trimmed on input, so that the check, the search for
                                          // duplicates and the stored contact use the same text.
                                          self->m_email = text.trimmed();
                                          check();
                                      },
                                  .EmailCheck = true}));
    page.gap();
    page.add(button);
    page.rule();
    // No field has reported a change yet, so this call sets the initial state of the button.
    check();
}

void NewContact::add(const std::function<void()> &OnAdded) const
{
    for (const auto &contact : inter_DB_Rsc_Post::Get_User_Contacts()) {
        if (contact->contact_email.compare(m_email, Qt::CaseInsensitive) == 0)
            return UINotification::Show(Translator::Translate("[[電子郵件]][[已存在]]"));
    }
    // Holds just a copy of OnAdded, so it doesn't depend on this object still existing. The page
    // goes back first, as open() promises to its caller.
    const auto finish = [OnAdded] {
        PageBase::MoveBack();
        OnAdded();
    };
    if (!guarded("Saving", [&] { inter_DB_Rsc_Post::Add_User_Contacts(m_name, m_email, finish); }))
        UINotification::Show(Translator::Translate(Confirm::Failed));
}
