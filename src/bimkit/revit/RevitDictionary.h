#pragma once

#include "platform/data/OrderedMap.h"
#include "platform/data/Record.h"
#include "platform/time/Task.h"

#include <optional>
#include <span>

enum class BuiltInCategory;
enum class BuiltInParameter;
enum class BuiltInParameterGroup;
enum class DisplayUnitType;
enum class DuctLossMethodType;
enum class ParameterType;
enum class PipeFlowState;
enum class PipeLossMethodType;
enum class StructuralSectionShape;
enum class UnitSymbolType;
enum class UnitType;
enum class gbXMLBuildingType;

// Translates the numbers in a building model to texts in the viewer's language.
class RevitDictionary {
public:
    struct LabelType {
        RECORD(LabelType)
        FIELD(TextMap<QString>, LabelStringsDict); // by the member's name
    };
    static std::optional<TextMap<LabelType>> Dict; // by the enumeration's name

    static void INIT();
    static Task SwitchLanguage(); // the previous texts stay until the file is loaded, and if there is none
    static void DestroySelf();
    static bool Check();

    // Null if the number has no name or the name has no translation. An empty translation is shown as "not
    // classified".
    static QString GetText(BuiltInCategory value);
    static QString GetText(BuiltInParameter value);
    static QString GetText(BuiltInParameterGroup value);
    // Defined in planned/bimkit/RevitEnumerations.cpp.
    static QString GetText(DisplayUnitType value);
    static QString GetText(DuctLossMethodType value);
    static QString GetText(ParameterType value);
    static QString GetText(PipeFlowState value);
    static QString GetText(PipeLossMethodType value);
    static QString GetText(StructuralSectionShape value);
    static QString GetText(UnitSymbolType value);
    static QString GetText(UnitType value);
    static QString GetText(gbXMLBuildingType value);

private:
    struct Member {
        int number;
        const char *name;
    };
    static QString text(const QString &enumeration, std::span<const Member> members, int number);
};
