#pragma once

#include "platform/data/OrderedMap.h"
#include "platform/data/Record.h"
#include "platform/time/Task.h"

#include <optional>

enum class BuiltInCategory;
enum class BuiltInParameter;
enum class BuiltInParameterGroup;

// Texts for the numbers in a building model, in the viewer's language.
class RevitDictionary {
public:
    struct LabelType {
        RECORD(LabelType)
        FIELD(TextMap<QString>, LabelStringsDict); // by the member's name
    };
    static std::optional<TextMap<LabelType>> Dict; // by the enumeration's name

    static void INIT();
    static Task SwitchLanguage(); // as long as it runs, and when there is no such file, the old texts stay
    static void DestroySelf();
    static bool Check();

    // Null for a number without a name, and for a name without an entry; an empty entry is "not classified".
    static QString GetText(BuiltInCategory value);
    static QString GetText(BuiltInParameter value);
    static QString GetText(BuiltInParameterGroup value);
};
