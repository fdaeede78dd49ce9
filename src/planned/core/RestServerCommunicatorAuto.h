#pragma once

#include "core/net/RestCommunicator.h"
#include "core/replies/J_ServerResponseBase_Convert.h"
#include "platform/time/Guard.h"

template<class T> struct RestResponseAuto {
    bool Success = true;
    QList<T> data;
    int PerPage = 0;
    int Page = 0;
    int TotalCount = 0;
    int TotalPageCount = 0;
    int PageReaded = 0;
};

// Reads the records T of all pages, sequentially or in parallel:
//     const auto read = RestServerCommunicatorAuto<J_v2materials>::Get();
//     read->setRequestPoint("materials")->setPerPage(1000)->setParallelDownload(true);
//     co_await read->RequestTask();
//     for (const J_v2materials &material : read->response->data) …
template<class T>
class RestServerCommunicatorAuto
    : public RestCommunicator<RestServerCommunicatorAuto<T>, RestResponseAuto<T>> {
public:
    using Base = RestCommunicator<RestServerCommunicatorAuto<T>, RestResponseAuto<T>>;
    using typename Base::Ptr;
    using PageCallback = std::function<void(int page, int pages, const QList<T> &data)>;

    static Ptr Get() { return std::make_shared<RestServerCommunicatorAuto<T>>(); }

    bool ReadAllPages = true;
    // Only passes each page to OnPage, without collecting the records.
    bool ReadAllPages_NoCacheFullResult = false;
    bool ParallelDownload = false; // pages arrive in any order
    PageCallback OnPage;           // called with all records so far

    Ptr setReadAllPages(bool on) { return this->with(ReadAllPages, on); }
    Ptr setReadAllPages_NoCacheFullResult(bool on) { return this->with(ReadAllPages_NoCacheFullResult, on); }
    Ptr setParallelDownload(bool on) { return this->with(ParallelDownload, on); }
    Ptr ifPage(const PageCallback &callback) { return this->with(OnPage, callback); }

private:
    friend Base;
    using Result = std::shared_ptr<RestResponseAuto<T>>;
    using typename RestRequest::RestResponse;

    Task read();
    Task readInTurn();
    Task readAtOnce();
    static Task readPage(Ptr self, int number, Result whole);
    bool take(const RestResponse &page, Result whole);
    bool show(int number);
};

template<class T> Task RestServerCommunicatorAuto<T>::read()
{
    this->response = std::make_shared<RestResponseAuto<T>>();
    if (ReadAllPages && ParallelDownload) {
        co_await readAtOnce();
    } else if (ReadAllPages) {
        co_await readInTurn();
    } else {
        const RestResponse page = co_await this->send();
        this->response->Success = take(page, this->response);
    }
}

template<class T> Task RestServerCommunicatorAuto<T>::readInTurn()
{
    RestResponse page;
    this->Page = 0;
    do {
        ++this->Page;
        page = co_await this->send();
        if (!take(page, this->response) || !show(this->Page)) {
            this->response->Success = false;
            co_return;
        }
        this->retryUsed = 0;
    } while (page.Page < page.TotalPageCount);
}

template<class T> Task RestServerCommunicatorAuto<T>::readAtOnce()
{
    const Result whole = this->response;
    RestRequest first(*this); // a page with one record is enough to get the total
    first.PerPage = 1;
    first.Page = 0;
    const RestResponse count = co_await first.send();
    whole->Success = take(count, std::make_shared<RestResponseAuto<T>>());

    const int pages = whole->Success ? (count.TotalCount + this->PerPage - 1) / this->PerPage : 0;
    QList<TaskHandle> running;
    for (int number = 1; number <= pages; ++number)
        running << TaskHost::Instance()->start(readPage(this->self(), number, whole));
    for (const TaskHandle &page : running) {
        if (page.running()) // every wait takes at least a frame
            co_await page;
    }
    this->response = whole;
}

template<class T> Task RestServerCommunicatorAuto<T>::readPage(Ptr self, int number, Result whole)
{
    RestRequest request(*self);
    request.Page = number;
    request.retryUsed = 0;
    const RestResponse page = co_await request.send();
    if (!self->take(page, whole) || !self->show(page.Page))
        whole->Success = false;
}

// Adds the records of a page. False if the response isn't a list, such as a sign-in page.
template<class T> bool RestServerCommunicatorAuto<T>::take(const RestResponse &page, Result whole)
{
    const auto records = page.Success ? J_ServerResponseBase_Convert::ToV2List<T>(page.response->body())
                                      : std::optional<QList<T>>();
    if (!records)
        return false;
    if (ReadAllPages && ReadAllPages_NoCacheFullResult)
        whole = std::make_shared<RestResponseAuto<T>>();
    whole->PerPage = page.PerPage;
    whole->Page = page.Page;
    whole->TotalCount = page.TotalCount;
    whole->TotalPageCount = page.TotalPageCount;
    ++whole->PageReaded;
    whole->data.append(*records);
    this->response = whole;
    return true;
}

template<class T> bool RestServerCommunicatorAuto<T>::show(int number)
{
    return !OnPage || guarded("A page's listener",
                              [&] { OnPage(number, this->response->TotalPageCount, this->response->data); });
}
