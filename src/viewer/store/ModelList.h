#pragma once

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "platform/net/HttpClient.h"
#include "platform/time/Beside.h"
#include "platform/time/Tasks.h"
#include "viewer/store/ModelServer.h"

#include <QSet>

#include <mutex>

// What all lists share.
class ModelLists {
protected:
    // Waits while HttpClient::connectionsPerServer requests of lists are pending. HttpClient doesn't limit
    // them, and servers refuse connections if there are too many.
    static TaskOf<ModelServer::Page> ask(ModelRequest request);

    static inline std::mutex s_turn; // lists write to the same model
};

// Reads all records of a list at the model server. If others change records meanwhile, records move between
// pages and one can be missed. The pages are therefore read again until the number of records matches the
// server's count, or, if the server lists some records twice, until two readings are equal.
template<class Record> class ModelList : ModelLists {
public:
    using Ptr = std::shared_ptr<ModelList>;

    ModelRequest request;
    bool atOnce = false; // requests several pages in parallel
    // Both are called in background threads, one call at a time for all lists.
    std::function<void()> begin;                     // discards the records of the last reading
    std::function<void(const QList<Record> &)> take; // may get a record twice
    bool Success = false;
    std::exception_ptr error; // an exception of these callbacks

    static Task read(Ptr self);

private:
    static constexpr int mostReadings = 8;

    static Task readOnce(Ptr self);
    static TaskOf<bool> readPage(Ptr self, int number); // false after an error
    void look(const ModelServer::Page &page);

    bool m_hasBegun = false;
    int m_total = -1;
    bool m_steady = true; // all pages reported the same total
    bool m_failed = false;
    QSet<QString> m_guids;
    int m_read = 0; // including duplicates
};

template<class Record> Task ModelList<Record>::read(Ptr self)
{
    for (int reading = 0; reading < mostReadings && !self->m_failed && !self->Success; ++reading) {
        self->m_total = -1;
        self->m_steady = true;
        self->m_hasBegun = false;
        const QSet<QString> before = std::exchange(self->m_guids, {});
        self->m_read = 0;
        co_await readOnce(self);
        const bool isWhole = self->m_guids.size() == self->m_total ||
                             (self->m_read == self->m_total && self->m_guids == before);
        self->Success = !self->m_failed && self->m_steady && isWhole;
    }
}

template<class Record> Task ModelList<Record>::readOnce(Ptr self)
{
    if (!co_await readPage(self, 1))
        co_return;
    const int size = self->request.PerPage, others = (self->m_total + size - 1) / size - 1;
    const auto readNext = [=](qsizetype i) { return readPage(self, int(i) + 2); };
    co_await Tasks::forEach(others, self->atOnce ? HttpClient::connectionsPerServer : 1, readNext);
}

template<class Record> TaskOf<bool> ModelList<Record>::readPage(Ptr self, int number)
{
    ModelRequest request = self->request;
    request.Page = number;
    const ModelServer::Page page = co_await ask(request);
    self->look(page);
    if (self->m_failed)
        co_return false;
    const auto read = [=] {
        const auto records = J_ServerResponseBase_Convert::ToV2List<Record>(page.body);
        const std::lock_guard turn(s_turn);
        if (!std::exchange(self->m_hasBegun, true))
            self->begin();
        if (records)
            self->take(*records);
        return records;
    };
    std::optional<QList<Record>> records;
    try {
        records = co_await beside(read);
    } catch (const std::exception &) {
        self->error = std::current_exception();
    }
    self->m_failed |= !records;
    for (const Record &record : records.value_or(QList<Record>())) {
        self->m_guids.insert(record.guid);
        ++self->m_read;
    }
    co_return !self->m_failed;
}

template<class Record> void ModelList<Record>::look(const ModelServer::Page &page)
{
    if (m_total < 0)
        m_total = page.TotalCount;
    m_steady &= m_total == page.TotalCount;
    m_failed |= !page.Success;
}
