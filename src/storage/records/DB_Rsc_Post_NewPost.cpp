/*
 * Converts the list columns of a pending report between JSON text and typed lists. Getters parse
 * the column at each call and return a copy, so a change takes effect only through the setter,
 * which replaces the whole column. Tags are the exception in format: they are stored without the
 * outer brackets.
 */
#include "storage/records/DB_Rsc_Post_NewPost.h"

#include "platform/data/Reflect.h"
#include "storage/records/JsonColumn.h"

REFLECT(DB_Rsc_Post_NewPost)

using Tags = QList<Rsc_Post_Extra::C_Tags>;

QList<QString> DB_Rsc_Post_NewPost::email_cc() const { return JsonColumn::list<QString>(email_cc_save); }
QList<int> DB_Rsc_Post_NewPost::list_logs() const { return JsonColumn::list<int>(logs); }
QList<int> DB_Rsc_Post_NewPost::list_equips() const { return JsonColumn::list<int>(equips); }
QList<QString> DB_Rsc_Post_NewPost::list_ids() const { return JsonColumn::list<QString>(ids); }
Tags DB_Rsc_Post_NewPost::list_tags() const
{
    // The brackets must be put back before parsing. An empty column becomes "[]", an empty list.
    return JsonColumn::list<Rsc_Post_Extra::C_Tags>('[' + tags + ']');
}

void DB_Rsc_Post_NewPost::Set_email_cc(const QList<QString> &addresses)
{
    email_cc_save = JsonColumn::text(addresses);
}
void DB_Rsc_Post_NewPost::Set_list_logs(const QList<int> &list) { logs = JsonColumn::text(list); }
void DB_Rsc_Post_NewPost::Set_list_equips(const QList<int> &list) { equips = JsonColumn::text(list); }
void DB_Rsc_Post_NewPost::Set_list_ids(const QList<QString> &list) { ids = JsonColumn::text(list); }
void DB_Rsc_Post_NewPost::Set_list_tags(const Tags &users)
{
    const QString list = JsonColumn::text(users);
    // Cuts off the first and last character, the brackets: "[{...},{...}]" becomes "{...},{...}",
    // and "[]" becomes empty text.
    tags = list.mid(1, list.size() - 2);
}
