#pragma once

class Company;
class PhotoStore;
class PushServer;
class ServerTables;

// What the company's back ends hold when it opens: two communities and the company's own things.
namespace SampleData {

void fill(const Company &company, ServerTables &tables, PhotoStore &photos);

// What the push server sent lately: about reports that exist, that are gone, and about none.
void writeMessages(const ServerTables &tables, PushServer &push);

// So many more rows in the first community: a fifth facilities, else patrol logs and maintenance records.
void grow(ServerTables &tables, int rows);
void growFacilities(ServerTables &tables, int count); // of the few names that are there

} // namespace SampleData
