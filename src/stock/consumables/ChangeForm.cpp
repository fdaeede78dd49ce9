/*
 * Collects a change of a consumable's stock and books it. The ChangeKind decides on labels, the
 * date and the rows shown, and the inputs write straight into m_change. The consumable passed in
 * only identifies the record; consumableNow reads it again for display and for saving. The same
 * two tables are downloaded by fetchNews and sent by save.
 */
#include "stock/consumables/ChangeForm.h"

#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"
#include "storage/queries/db_inter.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Asset_Vendor.h"
#include "storage/records/DB_Consumable.h"

static Database::Schemes tables()
{
    return {&recordType<DB_Consumable>(), &recordType<DB_Consumable_Inventory_Log>()};
}

void ChangeForm::fetchNews(std::function<void()> OnComplete)
{
    TaskHost::DoAndWait(DB_TableBase_ast::I()->SyncNext(tables()), std::move(OnComplete));
}

ChangeForm::ChangeForm(const ChangeKind &kind, const std::shared_ptr<DB_Consumable> &consumable)
    : Form({.Title = kind.name, .Button = "耗材異動_確認"}), m_kind(kind), m_consumable(consumable)
{
    m_change.Set_e_change_id(kind.letter);
    m_change.vendor_id = m_change.invoice = m_change.po_id = "";
    // A pointer to the member, so exactly one of the three dates is set, depending on the kind.
    const auto date = kind.isDelivery()     ? &Log::input_date
                      : kind.asksForPlace() ? &Log::pickup_date
                                            : &Log::check_date;
    m_change.*date = DateTime::now();
}

void ChangeForm::fill(SubPage &page)
{
    page.rule();
    addConsumable(page);
    page.gap();

    // The callbacks built here refer to this form and to fields of m_change, so the form must
    // outlive its inputs.
    const auto number = [this](const QString &label, InputField::ContentType type,
                               const std::function<void(const QString &)> &OnTyped,
                               const std::function<bool()> &isMissing) {
        return text(label, {}, OnTyped,
                    {.Required = true, .OneLine = true, .Type = type, .Missing = isMissing});
    };
    const auto amount = [number](const QString &label, int &field) {
        return number(
            label, InputField::IntegerNumber,
            [&field](const QString &text) { field = QLocale::c().toInt(text); },
            [&field] { return field < 1; });
    };
    SubPage::Rows rows = people();
    if (m_kind.isDelivery())
        rows << text("[[發票號碼]]", m_change.invoice, {.OneLine = true, .Type = InputField::Code})
             << amount("[[應進貨量]]", m_change.po_amount);
    if (m_kind.asksForPlace())
        rows << place();
    rows << amount(m_kind.amount, m_change.change_amount);
    if (m_kind.isDelivery())
        rows << number(
            "[[進貨總價]]", InputField::DecimalNumber,
            [this](const QString &text) { m_change.total = QLocale::c().toDouble(text, &m_hasTotal); },
            [this] { return !m_hasTotal || m_change.total < 0; });
    // Only a delivery may go without a remark.
    rows << text(m_kind.remark, m_change.remark, {.Required = !m_kind.isDelivery(), .OneLine = true});
    page.rows(rows);
    page.rule();
}

void ChangeForm::addConsumable(SubPage &page) const
{
    const DB_Consumable consumable = consumableNow();
    page.values({{"[[耗材名稱]]", consumable.product_name},
                 {"[[耗材編號]]", consumable.product_id},
                 {"[[廠牌型號]]", consumable.specification},
                 {"[[規格]]", consumable.size}});
    page.line();
    auto *stock = page.add(UITextTextXL::Load(
        {.Left = Translator::Translate("[[現有庫存]]"), .Right = QString::number(consumable.inventory)}));
    // The stock known locally is shown at once and replaced after the download. The label is
    // tested first, so neither it nor the form is used once the label is gone.
    fetchNews([this, stock = Ref(stock)] {
        if (stock)
            stock->SetRightTXT(QString::number(consumableNow().inventory));
    });
}

SubPage::Rows ChangeForm::people()
{
    SubPage::Rows rows{department(m_kind.unit, m_change.application_unit, true),
                       staff(m_kind.person, m_change.applicant, true)};
    // Kinds without a label for the vendor get no such row.
    if (m_kind.vendor.isEmpty())
        return rows;
    // The blank first entry lets the user leave the vendor open.
    QStringList vendors{""};
    for (const auto &vendor : db_inter::Get_Vendors())
        vendors.append(vendor->vendor_name);
    return rows << choice(m_kind.vendor, vendors, m_change.vendor_id);
}

SubPage::Rows ChangeForm::place()
{
    SubPage::Rows rows{choice({.Label = "[[空間屬性]]",
                               .Choices = {"[[公領域]]", "[[私領域]]"},
                               .OnChosen = [this](int index) { m_change.public_type = index; }})};
    // The first pair is spelled out because the type of the whole list is deduced from it. Each
    // text is written to the field its pointer names.
    for (const auto &[label, field] : {std::pair("[[區名]]", &Log::district_name),
                                       {"[[棟別]]", &Log::building_name},
                                       {"[[梯間]]", &Log::staircase_name},
                                       {"[[樓層]]", &Log::floor_name},
                                       {"[[公設/戶別]]", &Log::household_name}})
        rows << text(label, m_change.*field, {.OneLine = true});
    return rows;
}

// Reads the consumable again, since others may have changed its stock.
DB_Consumable ChangeForm::consumableNow() const { return *db_inter::AsItIs(m_consumable); }

void ChangeForm::save()
{
    const auto write = [this] {
        // Read at the moment of saving: if the page showed 10 pieces and a colleague has since
        // taken 4, the change starts from 6.
        DB_Consumable consumable = consumableNow();
        // A copy, so m_change keeps the plain input and a repeated attempt does not start from
        // values already booked.
        Log change = m_change;
        Booking::save(change, consumable);
    };
    saveAndSend({.Database = DB_TableBase_ast::I(),
                 .Save = write,
                 .Text = "[[正在同步]] " + m_kind.name,
                 .Tables = tables()});
}
