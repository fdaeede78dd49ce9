#pragma once

#include "platform/time/Task.h"

// Opens the model of the current community if necessary, and loads floors, categories and materials.
Task OpenModel();
