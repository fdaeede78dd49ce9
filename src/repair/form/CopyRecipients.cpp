/*
 * Shows the saved contacts as rows with ticks and hands the ticked addresses back when the user
 * leaves the view. The rows themselves hold the selection: tickedIn() reads it from them, and
 * show() builds them anew from a list of addresses. Whoever refills the list after adding or
 * removing a contact must therefore read the ticks first and pass them to show(). Selection wraps
 * the same reading for the open view, so that it can tell whether anything was changed.
 */
#include "repair/form/CopyRecipients.h"

#include "core/texts/Translator.h"
#include "platform/time/Guard.h"
#include "shell/forms/Form.h"
#include "shell/lists/UIPageLoopEmail.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/SubView.h"
#include "shell/views/Ticks.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/TessaroUIDialog.h"

namespace {

// The unnamed namespace keeps this class apart from the global NewContact in NewContact.h.
// Including that header here would make the name ambiguous in CopyRecipients::open().
class NewContact : public Form {
public:
    explicit NewContact(std::function<void()> OnAdded)
        : Form({.Title = "[[新增收件人]]", .ButtonWaits = true}), m_onAdded(std::move(OnAdded))
    {}

private:
    void fill(SubPage &page) override
    {
        page.rule();
        page.rows({text("[[名稱]]", m_name, {.OneLine = true}),
                   text("[[電子郵件]]", m_email, {.OneLine = true, .Email = true})});
        page.gap();
        page.add(button("[[新增]]"));
        page.rule();
    }
    // A name of spaces doesn't count. The e-mail address is tested in its trimmed form, which is
    // also the one that save() compares and stores.
    bool isComplete() const override
    {
        return !m_name.trimmed().isEmpty() && Welmar::Utility::IsEmail(address());
    }
    QString address() const { return m_email.trimmed(); }

    void save() override
    {
        for (const auto &contact : inter_DB_Rsc_Post::Get_User_Contacts()) {
            if (contact->contact_email.compare(address(), Qt::CaseInsensitive) == 0)
                return UINotification::Show(Translator::Translate("[[電子郵件]][[已存在]]"));
        }
        // Passed on to Add_User_Contacts() instead of being run here. The form closes first,
        // because m_onAdded refills the list in the view beneath it.
        const auto finish = whileOpen([this] {
            close();
            m_onAdded();
        });
        if (guarded("Saving", [&] { inter_DB_Rsc_Post::Add_User_Contacts(m_name, address(), finish); }))
            setSaved();
        else
            UINotification::Show(Translator::Translate(Confirm::Failed));
    }

    const std::function<void()> m_onAdded;
    QString m_name;
    QString m_email;
};

// Contacts that share an address yield it once: ticks on b, a and b give a, b. The fixed order
// also lets callers compare two selections with a plain !=.
QStringList tickedIn(const UIPageLoopEmail *list)
{
    QStringList addresses;
    for (const auto &row : list->Metadatas()) {
        if (row->IsOn)
            addresses.append(row->Text1);
    }
    addresses.sort();
    addresses.removeDuplicates();
    return addresses;
}

// The selection in the open view. The form gets it when the user goes back, and it is lost if they leave the
// form in any other way.
class Selection : public OpenForm {
public:
    Selection(const UIPageLoopEmail *list, const QStringList &before) : m_list(list), m_before(before) {}

    QStringList now() const { return tickedIn(m_list); }
    // This comparison depends on order. It works because `chosen` comes from an earlier result of
    // tickedIn(), or is empty at first.
    bool isFilled() const override { return now() != m_before; }

private:
    const UIPageLoopEmail *const m_list;
    const QStringList m_before;
};

// Declared ahead because show() and askToRemove() refer to each other.
void show(UIPageLoopEmail *list, UIStateLable *strip, const QStringList &chosen);

void askToRemove(UIPageLoopEmail *list, UIStateLable *strip,
                 const std::shared_ptr<DB_Rsc_User_Contact> &contact)
{
    // The contact is marked as deleted and saved, so its record stays in the table.
    const auto drop = [contact] {
        const auto now = db_inter::AsItIs(contact);
        now->is_del = 1;
        db_inter::Save(*now);
    };
    // The user may have left the view before the sync ends. `strip` is the head of the same view,
    // so it must not be touched until the list has been checked.
    const auto finish = [strip, contact, list = Ref(list)] {
        if (!list)
            return;
        // Read now rather than at the click, so ticks set in the meantime survive. The removed
        // address has to go from the selection, or show() would add it again as a ticked row
        // without a contact.
        QStringList chosen = tickedIn(list.get());
        chosen.removeAll(contact->contact_email);
        show(list.get(), strip, chosen);
    };
    TessaroUI::UIDialog::askToDelete(Translator::Translate("[[從收件人清單移除？]]"),
                                     contact->contact_name + '\n' + contact->contact_email, [=] {
                                         Confirm::Run({.Database = DB_TableBase_rsc::I(),
                                                       .Save = drop,
                                                       .Text = "[[正在同步]]",
                                                       .Tables = {&recordType<DB_Rsc_User_Contact>()},
                                                       .OnComplete = finish});
                                     });
}

void show(UIPageLoopEmail *list, UIStateLable *strip, const QStringList &chosen)
{
    UIPageLoopEmail::Items rows;
    QStringList others = chosen; // the contact was removed on another device
    for (const auto &contact : inter_DB_Rsc_Post::Get_User_Contacts()) {
        others.removeAll(contact->contact_email);
        rows.append(std::make_shared<UISelector3::Metadata>(
            UISelector3::Metadata{.Text0 = contact->contact_name,
                                  .Text1 = contact->contact_email,
                                  .OnClickTrash = [=] { askToRemove(list, strip, contact); },
                                  .IsOn = chosen.contains(contact->contact_email)}));
    }
    // Addresses without a contact keep a ticked row, so they don't silently drop out of the
    // selection. With a and b chosen and contacts a and c, the rows are a (on), c (off) and b
    // (on), and the strip shows (3). There is no contact to delete, hence no trash action.
    for (const QString &address : std::as_const(others))
        rows.append(
            std::make_shared<UISelector3::Metadata>(UISelector3::Metadata{.Text1 = address, .IsOn = true}));
    strip->SetText(Translator::Translate("[[全選]]") + QString(" (%1)").arg(rows.size()));
    Ticks::Show(list, rows, strip, [] {});
    // `chosen` is empty here as well, since any chosen address would have produced a row.
    if (rows.isEmpty())
        PageBase::ShowNoData(list->node(), NoData::Of<DB_Rsc_User_Contact>(),
                             [=] { show(list, strip, chosen); });
}

} // namespace

void CopyRecipients::open(const QStringList &chosen, const std::function<void(const QStringList &)> &OnBack)
{
    auto *list = UIPageLoopEmail::Load();
    auto *strip = UIStateLable::Load({.OnValueChanged = [](bool) {}});
    const auto selection = std::make_shared<Selection>(list, chosen);
    OpenForms::add(selection);
    // OnBack reads the ticks at the moment of going back. Its copy of the shared pointer keeps the
    // selection alive until then.
    SubView::open({.Title = "[[抄送給]]",
                   .Content = list,
                   .Head = strip,
                   .HeadHeight = TessaroUI::UIBox::Height163,
                   .OnBack = [=] { OnBack(selection->now()); }});
    // The ticks are read after the contact was added, so they are kept. The new contact starts
    // without a tick unless its address was already chosen.
    HeaderButton::AddIcon("修繕_新提報_新email", "New_Add_Circle_Plus",
                          [=] { Form::open<NewContact>([=] { show(list, strip, tickedIn(list)); }); });
    show(list, strip, chosen);
}
