#pragma once

// Whose works for a repair report are shown: those of the user's company, all, or those of other companies.
enum class OverviewState { UserView = 0, Overview = 1, Thirdparty = 2 };
