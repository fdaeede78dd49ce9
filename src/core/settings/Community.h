#pragma once

// Whom requests to the company back ends speak for.
class Community {
public:
    static int id();           // 0 is the user's company as a whole
    static int assetCompany(); // that company, or 0 while a community is chosen
};
