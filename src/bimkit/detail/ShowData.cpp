/*
 * Turns a component's parameters into titled rows: equal ones are dropped, numeric codes become
 * dictionary texts, and other names stay as they are. The component's own ids are put in first.
 */
#include "bimkit/detail/ShowData.h"

#include "bimkit/revit/BuiltInParameter.h"
#include "bimkit/revit/BuiltInParameterGroup.h"
#include "bimkit/revit/RevitDictionary.h"
#include "core/texts/Translator.h"
#include "ui/notifications/UIUtility.h"

namespace {

QString titleOf(const QString &set)
{
    bool isNumber = false;
    const int number = set.toInt(&isNumber);
    return isNumber ? UIUtility::ToString_Other(RevitDictionary::GetText(BuiltInParameterGroup(number)))
                    : set;
}

// Parameters that the planners defined aren't in the dictionary. Their names are in the model.
QString nameOf(const DB_v2Meta &parameter)
{
    bool isNumber = false;
    const int number = parameter.Name.toInt(&isNumber);
    if (!isNumber)
        return parameter.Name;
    const QString text = RevitDictionary::GetText(BuiltInParameter(number));
    return text.isNull() && parameter.Data ? parameter.Data->Name : text;
}

} // namespace

ShowData::Groups ShowData::of(const J_v2componets &component)
{
    Groups groups;
    groups[Translator::Translate("[[設備編號]]")] = {{"bimid", component.bimid}, {"guid", component.guid}};

    // Sorted, and only the first of equal parameters.
    std::map<std::pair<QString, QString>, const DB_v2Meta *> parameters;
    // Null props leave just the group with the ids.
    if (component.props) {
        // The map holds plain pointers into props, which the component keeps alive until the rows
        // are copied.
        for (const auto &parameter : *component.props)
            parameters.try_emplace({parameter->Set, parameter->Name}, parameter.get());
    }
    // Keys compare as text, so set "10" comes before "9". Sets with the same title share one
    // group.
    for (const auto &[key, parameter] : parameters)
        groups[titleOf(parameter->Set)] << Row{nameOf(*parameter), parameter->Value};
    return groups;
}
