/*
 * Shows the form for a change of a consumable's stock and books it. The kind decides which rows
 * appear, which date is set and what is required; each row writes straight into one shared log
 * entry through a pointer to a member. On confirmation the entry is checked, then a copy of it is
 * booked against the consumable as stored at that moment, and both are saved. The page owns the
 * form, so the rows may refer to it by `this`.
 */
#include "stock/supplies/ChangeForm.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/HeaderButton.h"
#include "shell/views/SubPage.h"
#include "stock/supplies/Booking.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Asset_Vendor.h"
#include "storage/records/DB_Consumable.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/fields/UIInputTextXL.h"

// Used both for fetching news and for saving, so that the two cover the same tables: a change
// writes the log as well as the consumable.
static Database::Schemes tables()
{
    return {&recordType<DB_Consumable_Inventory_Log>(), &recordType<DB_Consumable>()};
}

void ChangeForm::fetchNews(std::function<void()> OnComplete)
{
    TaskHost::DoAndWait(Confirm::Synchronise(DB_TableBase_ast::I(), tables()), std::move(OnComplete));
}

void ChangeForm::open(const ChangeKind &kind, const std::shared_ptr<DB_Consumable> &consumable)
{
    // build() calls shared_from_this(), which works only once a shared pointer owns the form. That
    // is why the rows can't be made in the constructor.
    const std::shared_ptr<ChangeForm> form(new ChangeForm(kind, consumable));
    form->build();
}

ChangeForm::ChangeForm(const ChangeKind &kind, const std::shared_ptr<DB_Consumable> &consumable)
    : m_kind(kind), m_consumable(consumable)
{
    m_change.Set_e_change_id(kind.letter);
    // Makes these texts empty instead of null, as a default QString would be. Not every kind has
    // rows that fill them.
    m_change.vendor_id = m_change.invoice = m_change.po_id = "";
    // Exactly one of the three dates is set, and a delivery is tested first. A kind that is
    // neither a delivery nor asks for a place gets the check date.
    const auto date = kind.isDelivery()     ? &Log::input_date
                      : kind.asksForPlace() ? &Log::pickup_date
                                            : &Log::check_date;
    m_change.*date = DateTime::now();
}

void ChangeForm::build()
{
    SubPage page(m_kind.name);
    // The empty function exists for its capture, which holds the form after open() has dropped its
    // own pointer.
    page.page()->OnDestroyComplete = [self = shared_from_this()] {}; // the form lives as long as its rows
    // Holds the form weakly, so the button doesn't keep it alive. Once the page has let go of it,
    // a click does nothing.
    HeaderButton::AddText("耗材異動_確認", "[[確認]]", [form = weak_from_this()] {
        if (const auto self = form.lock())
            self->save();
    });
    page.rule();
    addConsumable(page);
    page.gap();

    Rows rows = people();
    if (m_kind.isDelivery())
        rows << text("[[發票號碼]]", false, &Log::invoice) << pieces("[[應進貨量]]", &Log::po_amount);
    if (m_kind.asksForPlace())
        rows << place();
    rows << pieces(m_kind.amount, &Log::change_amount);
    if (m_kind.isDelivery())
        rows << total();
    rows << text(m_kind.remark, !m_kind.isDelivery(), &Log::remark);
    // Draws a line before each row but the first, so there is none at either end, where the rules
    // are. first() is safe to call here because people() always supplies two rows or more.
    for (const auto *row : std::as_const(rows)) {
        if (row != rows.first())
            page.line();
        page.add(row);
    }
    page.rule();
}

void ChangeForm::addConsumable(SubPage &page) const
{
    const DB_Consumable consumable = consumableNow();
    for (const auto &[label, value] : {std::pair("[[耗材名稱]]", consumable.product_name),
                                       {"[[耗材編號]]", consumable.product_id},
                                       {"[[廠牌型號]]", consumable.specification},
                                       {"[[規格]]", consumable.size}}) {
        page.value(label, value);
        page.line();
    }
    auto *stock = page.add(UITextTextXL::Load(
        {.Left = Translator::Translate("[[現有庫存]]"), .Right = QString::number(consumable.inventory)}));
    // The stock known locally is shown at once and replaced when the news has arrived. By then the
    // page may be closed; the row is checked before `this` is used, because the form goes with the
    // page.
    fetchNews([this, stock = Ref(stock)] {
        if (stock)
            stock->SetRightTXT(QString::number(consumableNow().inventory));
    });
}

ChangeForm::Rows ChangeForm::people()
{
    // The vendor list starts with an empty entry, so that the optional field begins with no vendor
    // chosen. Departments and staff are required and have no such entry.
    QStringList departments, staff, vendors{""};
    for (const auto &department : OAuthController::astDepartmentName())
        departments.append(department.department_name);
    for (const auto &person : OAuthController::astStaffName())
        staff.append(person.username);
    Rows rows{choice(m_kind.unit, true, departments, &Log::application_unit),
              choice(m_kind.person, true, staff, &Log::applicant)};
    // An empty label means that this kind has no vendor, so the row is left out and the list isn't
    // fetched.
    if (m_kind.vendor.isEmpty())
        return rows;
    for (const auto &vendor : db_inter::Get_Vendors())
        vendors.append(vendor->vendor_name);
    return rows << choice(m_kind.vendor, false, vendors, &Log::vendor_id);
}

ChangeForm::Rows ChangeForm::place()
{
    return {ChoiceRow::Load({.Label = "[[空間屬性]]",
                             .Choices = {"[[公領域]]", "[[私領域]]"},
                             .OnChosen = [this](int index) { m_change.public_type = index; }}),
            text("[[區名]]", false, &Log::district_name),
            text("[[棟別]]", false, &Log::building_name),
            text("[[梯間]]", false, &Log::staircase_name),
            text("[[樓層]]", false, &Log::floor_name),
            text("[[公設/戶別]]", false, &Log::household_name)};
}

TessaroUI::UIBase *ChangeForm::choice(const QString &label, bool required, const QStringList &choices,
                                      QString Log::*field)
{
    // Stores the first choice right away, so the field has a value even if the user never touches
    // the row. With no choices, value(0) gives an empty text instead of failing.
    m_change.*field = choices.value(0);
    return ChoiceRow::Load({.Label = label,
                            .Required = required,
                            .Choices = choices,
                            .UseSearch = choices.size() > ChoiceRow::Many,
                            .OnChosen = [=, this](int index) { m_change.*field = choices.at(index); }});
}

static TessaroUI::UIBase *inputRow(const QString &label, bool required, InputField::ContentType type,
                                   const FieldRow::ValueChanged &OnValueChanged)
{
    return UIInputTextXL::Load({.Label = ChoiceRow::label(label, required),
                                .SupportRichTextLabel = true,
                                .Height = 30,
                                .OnValueChanged = OnValueChanged,
                                .contentType = type});
}

TessaroUI::UIBase *ChangeForm::text(const QString &label, bool required, QString Log::*field)
{
    return inputRow(label, required, InputField::Standard,
                    [=, this](const QString &text) { m_change.*field = text; });
}

TessaroUI::UIBase *ChangeForm::pieces(const QString &label, int Log::*field)
{
    return inputRow(label, true, InputField::IntegerNumber, [=, this](const QString &text) {
        // Text that is no whole number, such as an emptied field, becomes 0. isComplete() then
        // rejects it, so an earlier number can't linger.
        m_change.*field = text.toInt(); // 0 unless it is one
    });
}

TessaroUI::UIBase *ChangeForm::total()
{
    // A total of 0 is allowed, so the value alone can't show whether one was entered. "0" gives 0
    // with m_hasTotal true; an empty field also gives 0, but with m_hasTotal false.
    return inputRow("[[進貨總價]]", true, InputField::IntegerNumber,
                    [this](const QString &text) { m_change.total = text.toDouble(&m_hasTotal); });
}

// Every kind needs an amount of at least 1. A delivery also needs an ordered amount and a total
// that isn't negative, for example 5, 5 and 0; other kinds need a remark instead, in line with the
// labels marked as required in build().
bool ChangeForm::isComplete() const
{
    if (m_change.change_amount < 1)
        return false;
    return m_kind.isDelivery() ? m_change.po_amount >= 1 && m_hasTotal && m_change.total >= 0
                               : !m_change.remark.isEmpty();
}

// Colleagues change its stock as well.
DB_Consumable ChangeForm::consumableNow() const
{
    // If the consumable is no longer found, the one the form was opened with is used, so callers
    // always get a value.
    const auto consumable = db_inter::Find_Consumable_ByID(m_consumable->id);
    return consumable ? *consumable : *m_consumable;
}

void ChangeForm::save()
{
    Debug2::Log("確認");
    if (!isComplete())
        return UINotification::Show(Translator::Translate("[[請填寫必填項目]]"));
    // Reads the consumable when it runs, not when the form opens, so the change is booked on the
    // current stock. Starting from 10, a form that stayed open while a colleague took 3 works with
    // 7.
    const auto write = [this] {
        DB_Consumable consumable = consumableNow();
        // Booking works on a copy, so m_change keeps what was entered and a second attempt doesn't
        // start from an entry already booked.
        Log change = m_change;
        // Has to come before both saves, as it is given the entry and the consumable that they
        // write.
        Booking::book(change, consumable);
        db_inter::Save(consumable);
        db_inter::Save(change);
    };
    Confirm::Run({.Database = DB_TableBase_ast::I(),
                  .Save = write,
                  .Text = "[[正在同步]] " + m_kind.name,
                  .Tables = tables()});
}
