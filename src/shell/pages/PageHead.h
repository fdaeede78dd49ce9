#pragma once

// The head of a region's page: its title, and who works where.
class PageHead {
public:
    static void Show(bool ShowBell = true);
};
