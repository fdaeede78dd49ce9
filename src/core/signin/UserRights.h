#pragma once

#include "core/replies/J_SSO_Returnval.h"
#include "platform/data/OrderedMap.h"
#include "platform/net/HttpReply.h"

// Asks the portal for the user and their rights in each building.
class UserRights {
public:
    struct Response {
        HttpReplyPtr reply;
        std::optional<J_SSO_Returnval> answer = {}; // nullopt if the request failed

        bool isUser() const { return answer && answer->data && !answer->data->account.isEmpty(); }
        // True if the portal says that there is no user. A response without the member is an error of the
        // portal.
        bool isNobody() const
        {
            return answer && answer->data && answer->data->account.isEmpty() &&
                   !answer->data->account.isNull();
        }
    };
    static TaskOf<Response> askForUser(double silentSeconds = HttpRequest().silentSeconds);

    // Fetches the rights for all buildings of the user, and keeps the stored ones if a request fails. Returns
    // the buildings whose rights are still unknown.
    static TaskOf<QList<int>> fetchAll(J_User *user);
    // Fetches the rights in the communities where they are still unknown. All others stay as they are until
    // the next start, because each needs a request of its own.
    static Task fetchMissing();
    // Does the same for those of the repair module's communities that are new.
    static Task fetchNew(IntMap<QString> communities);

    // Fetches the rights for a building. It stays as it is if that fails, or if the portal refuses access.
    enum class Fetched { Yes, No, NoResponse };
    static TaskOf<Fetched> Fetch_softwares(J_User::J_buildings *building,
                                           double silentSeconds = HttpRequest().silentSeconds);
};
