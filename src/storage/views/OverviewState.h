#pragma once

// Selects the works for a repair report: those of the user's company, all, or those of other companies.
enum class OverviewState { UserView = 0, Overview = 1, Thirdparty = 2 };
