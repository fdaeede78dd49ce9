#pragma once

#include "shell/pages/RegionEnum.h"

#include <functional>
#include <map>
#include <memory>

class OpenForm {
public:
    virtual ~OpenForm() = default;
    virtual bool isFilled() const = 0; // the user entered something, which is nowhere else yet
};

// The forms that are open, each in its region, where they survive whatever is done in others.
class OpenForms {
public:
    static void add(const std::shared_ptr<const OpenForm> &form); // into the shown region
    static bool isAnyIn(RegionEnum_all Region);

    // What would throw forms away: it happens at once, unless the user filled one and is asked first.
    static void leave(const std::function<void()> &Leave, const std::function<void()> &Stay = {}); // all
    static void leave(RegionEnum_all Region, const std::function<void()> &Leave);
    static void leave(const OpenForm &form, const std::function<void()> &Leave);

private:
    static inline std::multimap<RegionEnum_all, std::weak_ptr<const OpenForm>> s_forms;
};
