/*
 * Sends a request to a paged REST service, repeats it while it fails and retries are left, and
 * then reads the paging figures from the headers of the reply. The address is put together anew
 * for each attempt.
 */
#include "core/net/RestRequest.h"

#include "core/settings/MainSetting.h"
#include "platform/net/HttpClient.h"
#include "platform/net/Retries.h"

RestRequest::RestRequest() : remoteServer(MainSetting::Remote_Server_CompYii()) {}

QString RestRequest::address() const
{
    QStringList parameters;
    for (const HttpRequest::Field &field : GetForm) {
        if (!field.name.isNull() && !field.value.isNull())
            parameters << field.name + '=' + field.value;
    }
    parameters << "per-page=" + QString::number(PerPage) << "page=" + QString::number(Page);
    const auto addList = [&](const char *name, const QStringList &list) {
        if (!list.isEmpty())
            parameters << name + list.join(',');
    };
    addList("fields=", YiiField);
    addList("expand=", YiiExpandField);
    addList("sort=", SortField);
    const QString url = URL();
    // A route that brings its own "?" is continued with "&". EscapeUri() keeps "&" and "=", so a
    // value that contains them must already be escaped: "a%26b" stays one value, "a&b" becomes two
    // parameters.
    return url + (url.contains('?') ? '&' : '?') + EscapeUri(parameters.join('&'));
}

TaskOf<RestRequest::RestResponse> RestRequest::send()
{
    RestResponse result;
    Retries retries;
    for (;; ++retryUsed) {
        // Cleared for each attempt: if the build fails, the caller gets no success and a null
        // response, not the reply of an earlier attempt.
        result = {};
        std::optional<HttpRequest> request = build(HTTPMethod, address());
        if (!request)
            co_return result;
        result.response = HttpClient::send(std::move(*request));
        co_await result.response->end();
        result.Success = result.response->succeeded();
        if (result.Success || retryUsed >= Retry || !co_await retries.another(result.response))
            break;
    }
    if (!result.Success)
        co_return result;
    // toInt() also gives 0 for a header that isn't a number.
    const auto count = [&](const char *header) { return result.response->header(header).toInt(); };
    result.PerPage = count("X-Pagination-Per-Page");
    result.Page = count("X-Pagination-Current-Page");
    result.TotalCount = count("X-Pagination-Total-Count");
    result.TotalPageCount = count("X-Pagination-Page-Count");
    co_return result;
}
