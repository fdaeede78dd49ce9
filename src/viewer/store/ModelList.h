#pragma once

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "platform/time/Beside.h"
#include "viewer/store/ModelServer.h"
#include "viewer/store/TaskGroup.h"

#include <QSet>

#include <mutex>

// What lists hand over goes into one model.
class ModelListTurn {
protected:
    static inline std::mutex s_turn;
};

// All records of a list at the model server. What others change meanwhile moves to another page, and the next
// record into its gap; so the pages are read again until there are as many records as the server counts.
// Unless it lists some twice: then they come the same way again.
template<class Record> class ModelList : ModelListTurn {
public:
    using Ptr = std::shared_ptr<ModelList>;

    ModelRequest request;
    bool atOnce = false; // the pages, not one after the other
    // Both on other threads, one call of all lists at a time.
    std::function<void()> begin;                     // forgets what was taken
    std::function<void(const QList<Record> &)> take; // some records come twice
    bool Success = false;
    std::exception_ptr error; // of those two

    static Task read(Ptr self);

private:
    static constexpr int mostReadings = 8;

    static Task readOnce(Ptr self);
    static Task readPage(Ptr self, int number);
    void look(const ModelServer::Page &page);

    bool m_hasBegun = false;
    int m_total = -1;
    bool m_steady = true; // it was the same on every page
    bool m_failed = false;
    QSet<QString> m_guids;
    int m_read = 0; // records, some twice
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
    const int size = self->request.PerPage;
    if (!self->atOnce) {
        co_await readPage(self, 1);
        for (int number = 2; !self->m_failed && (number - 1) * size < self->m_total; ++number)
            co_await readPage(self, number);
        co_return;
    }
    ModelRequest counting = self->request; // one record tells how many there are
    counting.PerPage = 1;
    counting.Page = 0;
    self->look(co_await ModelServer::ask(counting));
    TaskGroup pages;
    for (int number = 1; !self->m_failed && (number == 1 || (number - 1) * size < self->m_total); ++number)
        pages.start(readPage(self, number));
    co_await pages.end();
}

template<class Record> Task ModelList<Record>::readPage(Ptr self, int number)
{
    ModelRequest request = self->request;
    request.Page = number;
    const ModelServer::Page page = co_await ModelServer::ask(request);
    self->look(page);
    if (self->m_failed)
        co_return;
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
}

template<class Record> void ModelList<Record>::look(const ModelServer::Page &page)
{
    if (m_total < 0)
        m_total = page.TotalCount;
    m_steady &= m_total == page.TotalCount;
    m_failed |= !page.Success;
}
