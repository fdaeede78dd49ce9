#pragma once

// Marks the buttons of a page's header.
class IUIStatusBarItem {
public:
    virtual ~IUIStatusBarItem() = default;
};
