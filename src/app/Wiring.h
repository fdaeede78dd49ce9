#pragma once

// Connects the rooms: registers components for templates, and connects events of lower rooms to higher ones.
// Call it after the application object was created.
namespace Wiring {
void connect();
}
