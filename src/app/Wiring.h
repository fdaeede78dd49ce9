#pragma once

// Connects the rooms: templates learn their components, and calls that go upwards reach who answers them.
// After the application object was made.
namespace Wiring {
void connect();
}
