#pragma once

#include "platform/time/Task.h"

// Opens the community's model, if nobody did, and reads what holds for all its components.
Task OpenModel();
