#pragma once

// The head of a region's page, with the title, user and community.
class PageHead {
public:
    static void Show(bool ShowBell = true);
};
