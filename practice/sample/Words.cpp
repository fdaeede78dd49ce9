/*
 * Loads the sample word lists from packaged JSON and looks up entries by the name of a kind. Both
 * lookups walk classes, systems and kinds in list order, so the first match wins. They return
 * references into the Words object, which has to outlive them, and throw std::out_of_range for an
 * unknown name.
 */
#include "practice/sample/Words.h"

#include "practice/PackagedJson.h"

#include "platform/data/Reflect.h"

#include <stdexcept>

REFLECT(Words)
REFLECT(Words::Answers)
REFLECT(Words::Building)
REFLECT(Words::Class)
REFLECT(Words::Community)
REFLECT(Words::Complaint)
REFLECT(Words::Item)
REFLECT(Words::Kind)
REFLECT(Words::Patrol)
REFLECT(Words::Speed)
REFLECT(Words::Store)
REFLECT(Words::System)
REFLECT(Words::Type)
REFLECT(Words::Vendor)

Words Words::read() { return readPackaged<Words>("sample/words.json"); }

const Words::Kind &Words::kind(const QString &name) const
{
    for (const Class &each : classes) {
        for (const System &system : each.systems) {
            for (const Kind &kind : system.kinds) {
                if (kind.name == name)
                    return kind;
            }
        }
    }
    throw std::out_of_range("no facility " + name.toStdString());
}

const Words::Vendor &Words::vendorOf(const QString &kind) const
{
    for (const Class &each : classes) {
        for (const System &system : each.systems) {
            const auto is = [&](const Kind &other) { return other.name == kind; };
            // The kind only selects its system. The vendor is stored there as an id and resolved
            // through the separate vendors list.
            if (std::ranges::any_of(system.kinds, is))
                return *std::ranges::find(vendors, system.vendor, &Vendor::id);
        }
    }
    throw std::out_of_range("no facility " + kind.toStdString());
}
