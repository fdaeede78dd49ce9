#include "storage/records/Booking.h"

#include "core/signin/OAuthController.h"
#include "storage/database/Database.h"
#include "storage/outbox/Outbox.h"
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

// Sets the stock, and the status and value that depend on it.
void Booking::setStock(DB_Consumable &consumable, qint64 pieces)
{
    using Status = DB_Consumable::enum_inventory_status;
    if (pieces != int(pieces))
        throw std::out_of_range("Nobody has so many pieces");
    consumable.inventory = int(pieces);
    consumable.inventory_value = consumable.cost * double(pieces);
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
    const double value = consumable.inventory_value + change.total;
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

void DB_Consumable::Repeat(const QList<StepPart> &parts)
{
    using Count = DB_Consumable_Inventory_Record;
    const auto countOf = [&](const Booking::Log &change) -> Count * {
        for (const StepPart &part : parts) {
            auto *count =
                part.type == &recordType<Count>() ? static_cast<Count *>(part.record.get()) : nullptr;
            if (count && count->check_no == change.no && count->new_amount == change.new_amount)
                return count;
        }
        return nullptr;
    };
    for (const StepPart &part : parts) {
        if (part.type != &recordType<Booking::Log>())
            continue;
        auto &change = *static_cast<Booking::Log *>(part.record.get());
        Booking::book(change, *this);
        if (auto *count = change.e_change_id() == Kind::C ? countOf(change) : nullptr) {
            count->original_amount = change.original_amount;
            count->change_amount = change.change_amount;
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
    for (const auto &change :
         database.GetItems<Booking::Log>(changesOf(*this).orderBy("l.log_id desc").limit(0, most))) {
        if (pieces == before.inventory || change->new_amount != pieces)
            break;
        pieces = change->original_amount;
    }
    return QString::number(pieces) == stock;
}

// Two people may change the same stock at the same moment, so that the server's stock only contains one of
// the changes. Its log contains both. The device whose change was logged last books the missing one again.
bool DB_Consumable::Restore(const DB_Consumable &theirs, DB_Consumable &mine, const DB_Consumable &before,
                            Database &database) const
{
    using Time = std::pair<DateTime, int>; // when a change was logged, and its key
    mine.inventory = before.inventory;
    mine.inventory_status = before.inventory_status;
    mine.inventory_value = before.inventory_value;
    mine.cost = before.cost;
    auto missing = database.GetItems<Booking::Log>(
        changesOf(*this).where("l.sync_time >= ?", {before.sync_time}).orderBy("l.sync_time, l.log_id"));
    // Follow the log back from the current stock. The changes on this way are contained in the stock, so they
    // aren't missing. `stocks` are the stocks on the way, each with the change that was made to it.
    QMap<int, Time> stocks{{theirs.inventory, {}}};
    std::optional<Time> next;
    const auto timeOf = [](const auto &change) { return Time(change->sync_time, change->log_id); };
    for (int pieces = theirs.inventory;;) {
        // If several changes lead to this stock, it is probably the one that was logged before the next
        // change.
        const auto find = [&](bool isEarlier) {
            return std::find_if(missing.rbegin(), missing.rend(), [&](const auto &each) {
                return each->new_amount == pieces && (!isEarlier || !next || timeOf(each) < *next);
            });
        };
        auto change = find(true);
        if (change == missing.rend())
            change = find(false);
        if (change == missing.rend())
            break;
        pieces = (*change)->original_amount;
        next = stocks[pieces] = timeOf(*change);
        missing.erase(std::next(change).base());
    }
    if (missing.isEmpty() || !stocks.contains(before.inventory))
        return false; // nothing is missing, or others have set the stock without a log entry
    DB_Consumable now = *this;
    QList<std::shared_ptr<Booking::Log>> again;
    Time latest;
    for (const auto &change : std::as_const(missing)) {
        if (!stocks.contains(change->original_amount))
            continue; // an older change
        latest = std::max({latest, stocks[change->original_amount], timeOf(change)});
        stocks[change->new_amount] = {};
        Booking::book(*change, now);
        again.append(change);
    }
    if (now.inventory == inventory || !Outbox(database).hasSent(recordType<Booking::Log>(), latest.second))
        return false;
    database.PutStep(now, [&] {
        for (const auto &change : std::as_const(again))
            database.PutItem(*change);
    });
    return true;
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
