#pragma once

#include "shell/pages/RegionEnum.h"

#include <functional>
#include <map>
#include <memory>

class OpenForm {
public:
    virtual ~OpenForm() = default;
    virtual bool isFilled() const = 0; // true if the user has entered something that isn't saved
};

// The open forms of all regions. They stay open while the user works in other regions.
class OpenForms {
public:
    static void add(const std::shared_ptr<const OpenForm> &form); // adds a form to the current region
    static bool isAnyFilledIn(RegionEnum_all Region);

    // Call these before an action that closes forms. `Leave` runs immediately or, if a form has unsaved
    // input, after the user has confirmed.
    // All forms.
    static void leave(const std::function<void()> &Leave, const std::function<void()> &Stay = {});
    static void leave(RegionEnum_all Region, const std::function<void()> &Leave);
    static void leave(const OpenForm &form, const std::function<void()> &Leave);

private:
    struct Entry {
        std::weak_ptr<const OpenForm> form;
        int depth = 0; // number of open views in the region. With fewer, the form is closing
    };
    static bool isFilled(const std::pair<const RegionEnum_all, Entry> &entry);

    static inline std::multimap<RegionEnum_all, Entry> s_forms;
};
