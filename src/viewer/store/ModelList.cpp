#include "viewer/store/ModelList.h"

#include "platform/time/Clock.h"

namespace {

// A request's place in the queue of all lists. Only the first ones are sent.
class Place {
public:
    Place()
    {
        s_queue.append(this);
        admit();
    }
    ~Place() // also if its task is stopped
    {
        s_queue.removeOne(this);
        admit();
        Clock::wake();
    }
    Q_DISABLE_COPY_MOVE(Place)

    const std::shared_ptr<bool> isAdmitted = std::make_shared<bool>();

private:
    static void admit()
    {
        for (Place *place : s_queue.first(std::min(s_queue.size(), HttpClient::connectionsPerServer)))
            *place->isAdmitted = true;
    }

    static inline QList<Place *> s_queue;
};

} // namespace

TaskOf<ModelServer::Page> ModelLists::ask(ModelRequest request)
{
    // Users wait for lists that fail early, and a download that has lost its connection must not delay them.
    if (!request.waitsForLine)
        co_return co_await ModelServer::ask(request);
    const Place place;
    if (!*place.isAdmitted)
        co_await ended(place.isAdmitted);
    co_return co_await ModelServer::ask(request);
}
