/*
 * Turns a written reply into a record for sending: the report supplies the record through
 * Add_Reply(), and of() fills it from the reply and the signed-in user.
 */
#include "repair/report/ReplyRecord.h"

#include "core/signin/OAuthController.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"

std::shared_ptr<DB_Rsc_Post_NewPost> ReplyRecord::of(const inter_DB_Rsc_Post &R,
                                                     const UIMessagePanel::Reply &reply)
{
    const J_User &user = OAuthController::User();
    const auto record = R.Add_Reply();
    record->p_gender = QString::number(user.sex);
    // The address is taken from the reply, whereas name, account and gender come from the sign-in.
    record->p_email = reply.email;
    record->f_content = reply.content;
    // The list of photos is stored as one JSON text.
    record->pics = JsonColumn::text(reply.photos);
    record->p_name = OAuthController::AutoGetUserFullName();
    record->p_userid = user.account;
    record->Set_list_tags(reply.tags);
    // True for the state Public, false for every other state.
    record->inh_visible = reply.state == UIMessagePanel::Public;
    return record;
}
