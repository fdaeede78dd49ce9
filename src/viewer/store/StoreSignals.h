#pragma once

// Connects events that close the model's databases and stop its download, such as a change of community. Call
// it at the start of the app.
void listenForModel();
