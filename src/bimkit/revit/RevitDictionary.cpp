/*
 * Finds display texts in two steps: a table turns an enumeration's number into its member name,
 * and the labels in Dict turn that name into a text. INIT starts SwitchLanguage, which fills Dict
 * for the current language. Before that, and after DestroySelf, a lookup logs a warning and
 * returns a null string.
 */
#include "bimkit/revit/RevitDictionary.h"

#include "core/texts/Lexical.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "core/tools/mPath.h"
#include "platform/data/JsonReader.h"
#include "platform/data/Reflect.h"
#include "platform/tree/Resources.h"
#include "ui/notifications/UIUtility.h"

#include <algorithm>

REFLECT(RevitDictionary::LabelType)

std::optional<TextMap<RevitDictionary::LabelType>> RevitDictionary::Dict;

// If several members have the same number, the first one is used.
QString RevitDictionary::text(const QString &enumeration, std::span<const Member> members, int number)
{
    if (!Check())
        return {};
    const auto member = std::ranges::find(members, number, &Member::number);
    const LabelType *labels = Dict->find(enumeration);
    // This test must come before member->name is read, since a number without a member gives the
    // end position.
    if (member == members.end() || !labels)
        return {};
    const QString *label = labels->LabelStringsDict.find(member->name);
    return label ? UIUtility::ToString_Other(*label) : QString();
}

void RevitDictionary::INIT() { TaskHost::Instance()->start(SwitchLanguage()); }

Task RevitDictionary::SwitchLanguage()
{
    const QString path = mPath::Combine("Streaming", Lexical::Instance().Lang(), "Revit");
    if (!Resources::Exists(path)) {
        Debug2::LogWarning(path + " 不存在!");
        co_return;
    }
    // Reading into a local map keeps a partly read file out of Dict. If reading fails, Dict is
    // emptied, unlike when the file is missing.
    TextMap<LabelType> labels;
    const bool isRead = JsonReader(JsonReader::Records).read(Resources::Load<QString>(path).toUtf8(), labels);
    Dict = isRead ? std::optional(labels) : std::nullopt;
}

void RevitDictionary::DestroySelf() { Dict.reset(); }

bool RevitDictionary::Check()
{
    if (!Dict)
        Debug2::LogWarning("請初始化 - RevitDictionary.INIT()");
    return Dict.has_value();
}

// clang-format off
#define MEMBER(Name, Number) {Number, #Name},
// The list that defines the enumeration is included again with another MEMBER, so numbers and
// names cannot drift apart. The string passed to text() must equal the enumeration's key in the
// language file.
QString RevitDictionary::GetText(BuiltInCategory value)
{
    static constexpr Member members[] = {
#include <revit/BuiltInCategory.list>
    };
    return text("BuiltInCategory", members, int(value));
}

QString RevitDictionary::GetText(BuiltInParameter value)
{
    static constexpr Member members[] = {
#include <revit/BuiltInParameter.list>
    };
    return text("BuiltInParameter", members, int(value));
}

QString RevitDictionary::GetText(BuiltInParameterGroup value)
{
    static constexpr Member members[] = {
#include <revit/BuiltInParameterGroup.list>
    };
    return text("BuiltInParameterGroup", members, int(value));
}
#undef MEMBER
// clang-format on
