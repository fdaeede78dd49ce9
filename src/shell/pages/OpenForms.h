#pragma once

#include "shell/pages/RegionEnum.h"

#include <functional>
#include <map>
#include <memory>

// A form or sheet for input. It counts as open as long as it exists.
class OpenForm {
public:
    OpenForm();
    virtual ~OpenForm();
    Q_DISABLE_COPY_MOVE(OpenForm)

    virtual bool isFilled() const = 0; // true if the user has entered something that isn't saved
};

class OpenForms {
public:
    // Adds a form to the current region. It stays open while the user works in other regions.
    static void add(const std::shared_ptr<const OpenForm> &form);
    static bool isAnyFilledIn(RegionEnum_all Region);
    static bool isAnyFilled(); // in any region

    // Call these before an action that closes forms. `Leave` runs immediately or, if a form has unsaved
    // input, after the user has confirmed.
    static void leave(const std::function<void()> &Leave, const std::function<void()> &Stay = {}); // all
    static void leave(RegionEnum_all Region, const std::function<void()> &Leave);
    static void leave(const OpenForm &form, const std::function<void()> &Leave,
                      const std::function<void()> &Stay = {});

private:
    friend class OpenForm;

    struct Entry {
        std::weak_ptr<const OpenForm> form;
        int depth = 0; // number of open views in the region. With fewer, the form is closing
    };
    static bool isFilled(const std::pair<const RegionEnum_all, Entry> &entry);

    static inline QSet<const OpenForm *> s_all;
    static inline std::multimap<RegionEnum_all, Entry> s_forms;
};
