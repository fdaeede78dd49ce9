#include "storage/records/Booking.h"

#include "core/signin/OAuthController.h"
#include "storage/database/Database.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"

#include <cmath>
#include <stdexcept>

using Kind = Booking::Log::enum_change_id;

// Copies the consumable's data to the log entry, as they are before the change. The user and time are only
// set the first time, not when the change is booked again.
void Booking::describe(Log &change, const DB_Consumable &consumable)
{
    change.prod_id = consumable.id;
    change.type_id = consumable.type_name; // the log stores names in type_id and item_id
    change.item_id = consumable.item_name;
    change.system_id = consumable.system_id;
    change.product_id = consumable.product_id;
    change.product_name = consumable.product_name;
    change.specification = consumable.specification;
    change.size = consumable.size;
    change.unit = consumable.unit;
    change.location_no = consumable.location_no;
    change.comid = consumable.comid;
    change.company_id = consumable.company_id;
    change.original_amount = consumable.inventory;
    if (change.cdate.isSet())
        return;
    change.uby = OAuthController::AutoGetUserFullName();
    change.cdate = DateTime::now();
}

// Removes the error of binary fractions: 3 pieces at 19.9 are worth 59.7, not 59.699999999999996.
static double rounded(double amount)
{
    constexpr int decimals = 4;
    return QString::number(amount, 'f', decimals).toDouble();
}

// Sets the stock, and the status and value that depend on it.
void Booking::setStock(DB_Consumable &consumable, qint64 pieces)
{
    using Status = DB_Consumable::enum_inventory_status;
    if (pieces != int(pieces))
        throw std::out_of_range("Nobody has so many pieces");
    consumable.inventory = int(pieces);
    consumable.inventory_value = rounded(consumable.cost * double(pieces));
    consumable.Set_e_inventory_status(pieces > consumable.safety_stock ? Status::正常 : Status::低庫存);
}

static void bookCount(Booking::Log &change, const DB_Consumable &before)
{
    const qint64 difference = qint64(change.new_amount) - before.inventory;
    if (difference != int(difference))
        throw std::out_of_range("Nobody has so many pieces");
    change.change_amount = int(difference);
}

void Booking::book(Log &change, DB_Consumable &consumable)
{
    describe(change, consumable);
    const bool isDelivery = change.e_change_id() == Kind::A;
    if (change.e_change_id() == Kind::C) {
        bookCount(change, consumable);
        return setStock(consumable, change.new_amount);
    }
    const double value = rounded(consumable.inventory_value + change.total);
    setStock(consumable, consumable.inventory +
                             (isDelivery ? qint64(change.change_amount) : -qint64(change.change_amount)));
    if (isDelivery) {
        consumable.inventory_value = value;
        consumable.cost =
            consumable.inventory >= 1 ? std::nearbyint(value / double(consumable.inventory)) : 0;
        change.shortage = change.po_amount - change.change_amount;
    }
    if (change.e_change_id() != Kind::B)
        change.status = isDelivery && change.shortage == 0 ? "正常" : "異常";
    change.new_amount = consumable.inventory;
    change.price = std::nearbyint(change.total * 100 / change.change_amount) / 100;
    change.cost = consumable.cost;
    change.inventory_value = consumable.inventory_value;
}

void DB_Consumable::Repeat(const QList<std::shared_ptr<DB_TableBase>> &parts)
{
    using Count = DB_Consumable_Inventory_Record;
    const auto countOf = [&](const Booking::Log &change) -> Count * {
        for (const auto &part : parts) {
            auto *count = dynamic_cast<Count *>(part.get());
            if (count && count->check_no == change.no && count->new_amount == change.new_amount)
                return count;
        }
        return nullptr;
    };
    for (const auto &part : parts) {
        auto *change = dynamic_cast<Booking::Log *>(part.get());
        if (!change)
            continue;
        Booking::book(*change, *this);
        if (auto *count = change->e_change_id() == Kind::C ? countOf(*change) : nullptr) {
            count->original_amount = change->original_amount;
            count->change_amount = change->change_amount;
        }
    }
}

// The changes in the server's log. Those in the outbox aren't sent yet, and are left out.
static SqlBuilder changesOf(const DB_Consumable &consumable)
{
    return SqlBuilder()
        .select("*")
        .from<Booking::Log>("l")
        .where("l.prod_id = ?", {consumable.id})
        .where(R"(l."UUID" not in (select "UUID2" from "DB_NewData"))");
}

// Follows the log back from the current stock. The log doesn't contain the change of this step yet, because
// log entries are sent after the consumable. If the server has accepted the consumable, the search therefore
// ends at the stock that was sent; otherwise it leads to the stock before the step.
bool DB_Consumable::Follows(const QString &stock, const DB_Consumable &before, Database &database) const
{
    constexpr int most = 100; // maximum number of log entries to check
    int pieces = inventory;
    const SqlBuilder sinceThen = changesOf(*this)
                                     .where("l.sync_time >= ?", {before.sync_time})
                                     .orderBy("l.log_id desc")
                                     .limit(0, most);
    for (const auto &change : database.GetItems<Booking::Log>(sinceThen)) {
        if (pieces == before.inventory || change->new_amount != pieces)
            break;
        pieces = change->original_amount;
    }
    return QString::number(pieces) == stock;
}

void Booking::save(Log &change, DB_Consumable &consumable, const std::function<void()> &others)
{
    book(change, consumable);
    const auto database = DB_Consumable::I();
    database->PutStep(consumable, [&] {
        database->PutItem(change);
        if (others)
            others();
    });
}
