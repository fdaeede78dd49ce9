#pragma once

#include <QString>

struct DB_Rsc_Post;
struct DB_Rsc_Validate;
struct DB_Rsc_Vendor_Mapping;
class ServerTables;

// The web platform's texts for the states of repairs, and the companies that work on them.
namespace RepairTexts {

struct State {
    QString text;
    QString colour;
};

State of(const DB_Rsc_Post &report);
State of(const DB_Rsc_Vendor_Mapping &vendor);
State of(const DB_Rsc_Validate &request);

QString agentName(const ServerTables &tables, const QString &account);

} // namespace RepairTexts
