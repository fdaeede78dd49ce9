#pragma once

class ServerTables;

// Fills the tables of the company.
namespace SampleData {
void fill(ServerTables &tables);
}
