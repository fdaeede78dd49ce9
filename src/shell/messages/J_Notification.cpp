#include "shell/messages/J_Notification.h"

#include "platform/data/Reflect.h"

REFLECT(J_Notification)
REFLECT(J_NotificationPayload)
REFLECT(J_NotificationExtra)

J_Notification::operator LO_Notification() const
{
    LO_Notification row;
    row.pk = pk;
    row.bundleid = bundleid;
    row.subscriber = subscriber;
    row.sent = sent;
    row.opened = opened;
    row.createtime = createtime.toLocal();
    row.updatetime = updatetime.toLocal();
    if (payload) {
        row.title = payload->title;
        row.body = payload->body;
    }
    if (payload && payload->extra) {
        row.id = payload->extra->id;
        row.type = payload->extra->type;
        row.comid = payload->extra->comid;
    }
    return row;
}
