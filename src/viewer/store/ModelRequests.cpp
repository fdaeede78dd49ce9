/*
 * Builds the requests for the files, levels, other components and materials of a model, without
 * sending them. existing() sets the filter and page size that they share, and listOf() wraps a
 * request in a ModelList that waits for a lost connection. Callers must set `begin` and `take` of
 * a list before they read it. newest() returns a bare request instead, as its answer is a single
 * record.
 */
#include "viewer/store/ModelRequests.h"

#include "bimkit/revit/BuiltInCategory.h"
#include "core/net/RestServerCommunicator.h"
#include "core/signin/OAuthController.h"

namespace {

// ModelList fetches the further pages: 2500 records at 1000 per page take three requests.
RestServerCommunicator::Ptr existing(const QString &list, int perPage = 1000)
{
    return RestServerCommunicator::Get()->setRequestPoint(list)->setPerPage(perPage)->AddFilter("deleted_at",
                                                                                                "NULL", "1");
}

void askForIndex(RestServerCommunicator &request)
{
    for (const char *field : {"category", "bimid", "floor", "name", "bestview", "len"})
        request.AddYiiField(field);
    request.AddYiiSort("updated_at");
}

template<class Record> std::shared_ptr<ModelList<Record>> listOf(const RestRequest &request)
{
    const auto list = std::make_shared<ModelList<Record>>();
    // This assignment resets waitsForLine, so the flag has to be set afterwards.
    list->request = request;
    list->request.IsReadOnly = true; // doesn't wait for pictures, which are requested before it
    list->request.waitsForLine = true;
    return list;
}

const QString levels = QString::number(int(BuiltInCategory::OST_Levels));

} // namespace

std::shared_ptr<ModelList<J_v2Filename>> ModelRequests::files()
{
    const auto list = listOf<J_v2Filename>(
        *existing("filenames")->AddFilter("comid", "", QString::number(OAuthController::COMID())));
    // This also lets the request bypass the queue in ModelLists::ask().
    list->request.waitsForLine = false; // fail early, before any data has arrived
    return list;
}

std::shared_ptr<ModelList<J_v2componets>> ModelRequests::GetFLBatch(const QString &fileGUID)
{
    const auto request = existing("componets/minimal");
    // GetCompBatch() uses the opposite condition, so that a component is in one of the two lists
    // but not in both. Change them together.
    request->AddFilter("category", "=", levels)->AddFilter("filename", "=", fileGUID);
    askForIndex(*request);
    return listOf<J_v2componets>(*request);
}

std::shared_ptr<ModelList<J_v2componets_min>> ModelRequests::GetCompBatch(const QString &fileGUID)
{
    const auto request = existing("componets/minimal");
    request->AddFilter("filename", "=", fileGUID)->AddFilter("category", "!=", levels);
    askForIndex(*request);
    const auto list = listOf<J_v2componets_min>(*request);
    // Pages after the first can arrive in any order, so `take` must not rely on the sorting.
    list->atOnce = true;
    return list;
}

std::shared_ptr<ModelList<J_v2Material>> ModelRequests::GetMatBatch(const QString &fileGUID)
{
    return listOf<J_v2Material>(*existing("materials")->AddFilter("filename", "=", fileGUID));
}

RestRequest ModelRequests::newest(const QString &fileGUID)
{
    // One record per page, sorted in descending order, makes the first page the newest component.
    RestRequest request = *existing("componets", 1)
                               ->AddFilter("filename", "=", fileGUID)
                               ->AddYiiField("updated_at")
                               ->AddYiiSort("-updated_at");
    request.IsReadOnly = true;
    return request;
}
