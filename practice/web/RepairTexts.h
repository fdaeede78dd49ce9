#pragma once

#include <QStringList>

struct DB_Rsc_Post;
struct DB_Rsc_Validate;
struct DB_Rsc_Vendor_Mapping;
class ServerTables;

// What several pages of the web platform show of a repair: its photos, and texts for its state and for the
// companies that work on it.
namespace RepairTexts {

struct State {
    QString text;
    QString colour;
};

State of(const DB_Rsc_Post &report);
State of(const DB_Rsc_Vendor_Mapping &vendor);
State of(const DB_Rsc_Validate &request);

QStringList photosOf(const DB_Rsc_Post &report); // their addresses

QString agentName(const ServerTables &tables, const QString &account);

// Whether the vendor's work on an open report was refused and hasn't been resumed.
bool isHalted(const DB_Rsc_Post &report, const DB_Rsc_Vendor_Mapping &vendor);
// How it is resumed.
inline const QString afterRefusal =
    "管理人員在提報頁面點選「再次施工」後，廠商才能繼續施工，並再次申請驗收。";

} // namespace RepairTexts
