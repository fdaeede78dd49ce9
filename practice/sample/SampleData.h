#pragma once

class Company;
class PhotoStore;
class PushServer;
class ServerTables;

// The initial data of the back ends: two communities, and the company's assets and consumables.
namespace SampleData {

void fill(const Company &company, ServerTables &tables, PhotoStore &photos);

// Adds messages about reports that exist, reports that were deleted, and without a report.
void writeMessages(const ServerTables &tables, PushServer &push);

// Adds `rows` to the first community: a fifth are facilities, the others patrol logs and maintenance records.
void grow(ServerTables &tables, int rows);
void growFacilities(ServerTables &tables, int count); // copies existing ones

} // namespace SampleData
