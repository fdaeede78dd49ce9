/*
 * Lets a request be put together as a chain of setters, then runs it and passes the response to
 * one of two callbacks. The derived class names itself as Self, so a chain keeps its type, and
 * supplies read(), which must have set the response when it ends. Request() starts the work in the
 * background, while RequestTask() gives the caller a task to await; both go through run(). The
 * setters hand out shared pointers, so a shared pointer must own the object before the first one
 * is called.
 */
#pragma once

#include "core/net/RestRequest.h"
#include "core/tools/TaskHost.h"

// The common setters of both REST communicators, which return the communicator for chaining.
template<class Self, class Response>
class RestCommunicator : public RestRequest, public std::enable_shared_from_this<Self> {
public:
    using Ptr = std::shared_ptr<Self>;
    using Callback = std::function<void(const Response &)>;

    // Null until a request has set it, which listen() takes as "not ended yet".
    std::shared_ptr<Response> response; // of the last request; extended while several pages are read
    Callback OnSuccess;
    Callback OnError;

    Ptr setHTTPMethods(const QByteArray &method) { return with(HTTPMethod, method); }
    // Counts the sends after the first: on a new object, 0 sends once and 3 up to four times.
    Ptr setRetry(int resends) { return with(Retry, resends); }
    Ptr setPerPage(int records) { return with(PerPage, records); }
    Ptr setPage(int number) { return with(Page, number); }
    Ptr setRemoteServer(const QString &url) { return with(remoteServer, url); }
    Ptr setRequestPoint(const QString &route) { return with(requestPoint, route); }

    Ptr AddYiiField(const QString &name) { return adding(YiiField, name); }
    Ptr AddYiiExpandField(const QString &name) { return adding(YiiExpandField, name); }
    // A leading "-" sorts in descending order: "-updated_at".
    Ptr AddYiiSort(const QString &term) { return adding(SortField, term); }
    Ptr AddGetParameter(const QString &name, const QString &value) { return adding(GetForm, {name, value}); }
    Ptr AddGetParameter(const QString &name, qint64 value)
    {
        return AddGetParameter(name, QString::number(value));
    }
    Ptr AddPostForm(const QString &name, const QString &value) { return adding(PostForm, {name, value}); }
    Ptr AddPostForm(const QString &name, qint64 value) { return AddPostForm(name, QString::number(value)); }
    Ptr AddFile(const QString &field, const QString &path) { return adding(BinaryData, {field, path}); }
    // The field's name also serves as the file name. An entry whose bytes are null is left out by
    // build(); an empty array that isn't null is kept.
    Ptr AddFile(const QString &field, const QByteArray &bytes)
    {
        return adding(BinaryData2, {field, field, bytes});
    }
    Ptr AddHeader(const QString &name, const QString &value) { return adding(ExtraHeader, {name, value}); }
    // filter[N][E]=V, or filter[N][E][]=V for one of several values; the operator E may be empty.
    Ptr AddFilter(const QString &N, const QString &E, const QString &V, bool is_array = false);

    // Called immediately if the request has already ended this way.
    Ptr ifSuccess(const Callback &callback) { return listen(OnSuccess, callback, true); }
    Ptr ifError(const Callback &callback) { return listen(OnError, callback, false); }

    Ptr Request(); // runs as a task of TaskHost
    // The task gets its own shared pointer, so the caller may drop the communicator while it runs.
    Task RequestTask() { return run(self()); }

protected:
    // Throws std::bad_weak_ptr if no shared pointer owns the object, for example if it is on the
    // stack.
    Ptr self() { return this->shared_from_this(); }

    template<class Member> Ptr with(Member &member, const std::type_identity_t<Member> &value)
    {
        member = value;
        return self();
    }

private:
    // The entry takes no part in template deduction: its type follows from the list alone. Without
    // that, callers couldn't pass braces such as {name, value}, which have no type of their own.
    template<class Entry> Ptr adding(QList<Entry> &list, const std::type_identity_t<Entry> &entry)
    {
        list.append(entry);
        return self();
    }
    Ptr listen(Callback &member, const Callback &callback, bool success);
    static Task run(Ptr self);
};

template<class Self, class Response>
auto RestCommunicator<Self, Response>::AddFilter(const QString &N, const QString &E, const QString &V,
                                                 bool is_array) -> Ptr
{
    // AddFilter("status", "in", "3", true) gives "filter[status][in][]=3", and an empty E gives
    // "filter[status]=3". The operator is encoded here because EscapeUri() leaves "=" as it is:
    // ">=" becomes "%3E%3D", which EscapeUri() later keeps.
    const QString comparison = E.isEmpty() ? "" : '[' + QString::fromLatin1(QUrl::toPercentEncoding(E)) + ']';
    return AddGetParameter("filter[" + N + ']' + comparison + (is_array ? "[]" : ""), V);
}

template<class Self, class Response>
auto RestCommunicator<Self, Response>::listen(Callback &member, const Callback &callback, bool success) -> Ptr
{
    // There is one place for each outcome, so a later callback replaces the earlier one, and an
    // empty one removes it.
    member = callback;
    if (callback && response && response->Success == success)
        callback(*response);
    return self();
}

template<class Self, class Response> auto RestCommunicator<Self, Response>::Request() -> Ptr
{
    TaskHost::Instance()->start(RequestTask());
    return self();
}

template<class Self, class Response> Task RestCommunicator<Self, Response>::run(Ptr self)
{
    co_await self->read();
    // Chosen after the wait, so callbacks that were set while the request ran still count.
    const Callback &callback = self->response->Success ? self->OnSuccess : self->OnError;
    if (callback)
        callback(*self->response);
}
