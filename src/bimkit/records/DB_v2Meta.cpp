/*
 * Flattens a parameter into texts for display and keeps the whole property in Data.
 */
#include "bimkit/records/DB_v2Meta.h"

#include "platform/data/Reflect.h"

REFLECT(DB_v2Meta)

DB_v2Meta::DB_v2Meta(const J_v2Property &parameter)
    : hash(parameter.hash), Set(QString::number(parameter.property.ParameterGroup)), Data(parameter.property)
{
    // With a number of -5 the given name is used; 12 gives "12".
    Name = Data->BuiltInParameter < 0 ? Data->Name : QString::number(Data->BuiltInParameter);
    Value = Data->ValueString.isEmpty() ? Data->Value : Data->ValueString;
}
