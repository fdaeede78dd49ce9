/*
 * Downloads a table page by page and writes the rows to the local database without holding up the
 * app for long. readPages() keeps several requests pending in `m_pages`, takes them in order, and
 * hands each response to read() and then write(), which stores rows in short transactions with
 * frames between them. store() lets unsent edits of the user take part, so that a downloaded row
 * doesn't simply replace them. The total that comes with each page shows whether the table changed
 * during the download. A failure is reported to the session and thrown, and the destructor stops
 * what is still pending.
 */
#include "storage/sync/PageDownload.h"

#include "core/net/ServerCommunicator.h"
#include "core/tools/DateTexts.h"
#include "core/tools/TaskHost.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/data/UUID.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Receiving.h"
#include "storage/schema/SyncHooks.h"
#include "storage/sqlite/PatientConnection.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/SyncNames.h"

namespace json = boost::json;

namespace {

constexpr int pageBytes = 2'097'152;

// Takes the pointer by value, so that the request lives as long as the task.
Task fetch(std::shared_ptr<Tovrin::ServerCommunicator> request) { co_await request->Request(); }

} // namespace

// The rows per page follow from the size of a row. With 1000 bytes it is 2097 rows; with 100
// bytes, 20971 is cut to 5000; with 50000 bytes, 41 is raised to 100. `MostRows` can lower the
// result further.
PageDownload::PageDownload(SyncSession &session, const RecordType &type, const DateTime &since)
    : m_session(session), m_type(type), m_changed(SyncNames::changed(type)), m_since(since),
      m_limit(std::min(std::clamp(pageBytes / SyncNames::rowSize(type), 100, 5000), MostRows))
{}

PageDownload::~PageDownload()
{
    for (Page &page : m_pages)
        page.task.stop();
}

Task PageDownload::run()
{
    begin();
    co_await count();
    co_await readPages();
}

Task PageDownload::pull()
{
    begin();
    co_await readPages();
}

void PageDownload::begin()
{
    // A caller may have called begin() long before run() or pull(), so the first page must not be
    // requested twice.
    if (m_pages.empty())
        start(0); // requested before the number of rows is known, because the table is rarely empty
}

Task PageDownload::readPages()
{
    // Page 0 was requested by begin().
    int started = 1;
    m_frame = {}; // the time spent waiting doesn't count
    // pages() is asked again in each round, because pull() learns the total only from page 0. If
    // the count is 0, the loop doesn't run, and the destructor stops the request for page 0.
    for (int page = 0; page < pages(); ++page) {
        // With `pagesAtOnce` at 2, page 3 is read while page 4 is pending, as requests start up to
        // index 4.
        for (; started < std::min({pages(), page + m_session.pagesAtOnce, page + MostAtOnce}); ++started)
            start(started);
        if (m_total >= 0) {
            // Calculated in 64 bits, since size times rows may exceed an int. With 1000 bytes,
            // 5000 rows, 2097 per page and page 1, 2903 rows or 2834 kb are left.
            const qint64 left = qint64(SyncNames::rowSize(m_type)) * (m_total - page * m_limit) / 1024;
            m_session.showProgress("[[正在讀取第{0}/{1}頁,還有約 {2} kb]]",
                                   m_session.tableBegin + m_session.tableShare * float(page) / float(pages()),
                                   {page + 1, pages(), left});
        }

        Page current = m_pages.front();
        m_pages.pop_front();
        // Writing was faster than the network, so one more request may be pending from now on. The
        // session keeps this number after this download.
        if (current.task.running()) { // the next page hasn't arrived yet
            m_session.pagesAtOnce = std::min(m_session.pagesAtOnce + 1, MostAtOnce);
            co_await current.task;
            m_frame = {};
        } else if (m_frame.isLong()) {
            co_await nextFrame();
            m_frame = {};
        }
        // The session may have been closed during the wait, so this comes before anything is
        // written.
        m_session.endIfClosed();
        m_session.endIfSilent(*current.request, SyncSession::readFailed);
        json::value values;
        std::vector<const FieldInfo *> columns;
        if (!current.request->Success || !read(current.request->response->body(), &values, &columns))
            fail();
        current = {}; // frees the response
        m_newest = {};
        co_await write(std::move(values), std::move(columns));
        // Keeps the smallest of the pages' newest times, as a row may change after its page was
        // read. If the pages end at 10:05 and 10:02, the result is 10:02.
        m_completeUntil = std::min(m_newest, m_completeUntil.value_or(m_newest));
    }
    // Fails only now, so that the readable rows of all pages are stored first.
    if (m_unreadable)
        fail();
    if (m_frame.isLong())
        co_await nextFrame(); // updating an index may take longer than a frame
}

// 1 while the number of rows is unknown.
int PageDownload::pages() const { return m_total < 0 ? 1 : (m_total + m_limit - 1) / m_limit; }

void PageDownload::start(int page)
{
    const auto next = request(page, m_limit);
    next->AddPostForm("compress", 1);
    if (m_changed)
        next->AddPostForm("sync_time", Tovrin::Utility::ToVYFormat(m_since));
    m_pages.push_back({next, TaskHost::Instance()->start(fetch(next))});
}

std::shared_ptr<Tovrin::ServerCommunicator> PageDownload::request(int page, int limit) const
{
    auto request = std::make_shared<Tovrin::ServerCommunicator>(
        m_session.request(m_session->remote_sync_controller + "/api-download"));
    request->ReadsLater = true;
    request->IsReadOnly = true;
    if (!m_type.marker<TableMarkers::NoComidFilter>())
        request->AddPostForm("comid", m_session->workplace.community);
    request->AddPostForm("table", SyncNames::server(m_type));
    request->AddPostForm("page", page);
    request->AddPostForm("limit", limit);
    return request;
}

Task PageDownload::count()
{
    // A limit of 0 asks for the total without rows. The time must be the same as in start(), or
    // the total wouldn't fit the pages.
    const auto counting = request(0, 0);
    if (m_changed)
        counting->AddPostForm("sync_time", Tovrin::Utility::ToVYFormat(m_since));
    co_await m_session.send(*counting, SyncSession::readFailed);
    const std::optional<json::value> answer =
        counting->Success ? parseJson(counting->response->body()) : std::nullopt;
    if (!answer || !answer->is_object() || !answer->get_object().contains("totalcount"))
        fail();
    JsonReader(JsonReader::Replies).readParsed(json::value(answer->at("totalcount")), m_total);
}

// Reads the rows of a page. If the rows are lists, `columns` receives the columns in their order.
bool PageDownload::read(const QByteArray &body, json::value *values, std::vector<const FieldInfo *> *columns)
{
    std::optional<json::value> page = parseJson(body);
    if (!page || !page->is_object())
        return false;
    json::object &members = page->get_object();
    json::value *rows = members.if_contains("values"), *total = members.if_contains("totalcount");
    if (!rows || !rows->is_array() || !total)
        return false;
    int count = 0;
    if (!JsonReader(JsonReader::Replies).readParsed(std::move(*total), count))
        return false;
    if (m_total < 0)
        m_total = count;
    // Stays false once a page reports another total, such as 5199 after 5200: a row was deleted,
    // and another may have moved to a page that was already read.
    m_steady &= count == m_total;
    if (const json::value *names = members.if_contains("columnNames"); names && names->is_array()) {
        // An unknown column gets a null, so that the positions still match the cells of each row.
        for (const json::value &name : names->get_array())
            columns->push_back(name.is_string() ? m_type.jsonField(name.get_string()) : nullptr);
    }
    std::destroy_at(values); // an assignment would copy the value
    std::construct_at(values, std::move(*rows));
    return true;
}

Task PageDownload::write(json::value values, std::vector<const FieldInfo *> columns)
{
    json::array &rows = values.get_array();
    // Each round has its own transaction, which ends before the next frame, because other code may
    // use the database in between.
    for (size_t next = 0; next < rows.size();) {
        if (next > 0) {
            co_await nextFrame();
            m_frame = {};
        }
        SQLiteConnection &connection = m_session->connection();
        const PatientConnection patient(connection);
        Transaction together(connection);
        // Asked again in each transaction, because the user may have saved something since the
        // last one.
        m_concernsOutbox = Receiving(m_session.database()).concerns(m_type);
        // Stores at least one row in each round, even if the frame is already over, so that the
        // loop always advances.
        do {
            store(rows[next++], columns);
        } while (next < rows.size() && !m_frame.isOver());
        together.commit();
    }
}

void PageDownload::store(json::value &row, const std::vector<const FieldInfo *> &columns)
{
    const std::shared_ptr<DB_TableBase> record = DB_TableBase::create(m_type);
    JsonReader reader(JsonReader::Replies);
    if (columns.empty() || !row.is_array()) {
        reader.readParsed(std::move(row), m_type, record.get());
    } else {
        json::array &cells = row.get_array();
        for (size_t i = 0; i < std::min(cells.size(), columns.size()); ++i) {
            if (columns[i])
                reader.readMember(std::move(cells[i]), m_type, *columns[i], record.get());
        }
    }

    const TableMapping &mapping = TableMapping::of(m_type);
    const SqlValue key = mapping.key(record.get());
    if (key.isEmpty()) {
        m_unreadable = true;
        return;
    }
    // Noted before edits are looked at, so that rows kept with the user's changes count as present
    // on the server too.
    if (keepsKeys)
        m_keys.insert(key.toString());
    if (m_changed)
        m_newest = std::max(m_newest, m_changed->value<DateTime>(record.get()));
    if (m_concernsOutbox) {
        // If so, the merged row is already stored, and the server's row must not replace it.
        if (keepsEdit(key, *record))
            return;
        Receiving(m_session.database()).settle(m_type, key.toString());
    }
    record->UUID = newUUID();
    m_session->connection().InsertOrReplace(*record);
    if (const auto *clean = m_type.marker<ICleanCacheEvery>())
        clean->CleanCacheEvery(*record);
}

bool PageDownload::restores(const SqlValue &key, const DB_TableBase &row)
{
    const QString name = m_type.name + ' ' + key.toString();
    if (!m_session.mayRestore(name) || !Receiving(m_session.database()).restore(row))
        return false;
    // Counted only after the change was really queued again, under the same name that mayRestore()
    // was asked about.
    m_session.countRestored(name);
    return true;
}

bool PageDownload::keepsEdit(const SqlValue &key, const DB_TableBase &row)
{
    const Outbox outbox(m_session.database());
    auto edit = outbox.unsentRecord(m_type, key);
    // Restoring puts the change back into the outbox, so a second search finds it and it is merged
    // like any other edit.
    if (!edit && restores(key, row))
        edit = outbox.unsentRecord(m_type, key);
    const auto merged = edit ? Receiving(m_session.database()).receive(edit, row) : nullptr;
    if (!merged)
        return false;
    // The merged row gets the change time of the server's row.
    if (m_changed)
        m_changed->value<DateTime>(merged.get()) = m_changed->value<DateTime>(&row);
    m_session->connection().InsertOrReplace(*merged);
    return true;
}

void PageDownload::fail() const
{
    // Never returns normally. Callers rely on this: count() uses its answer right after the check.
    m_session.fail(SyncSession::readFailed);
    throw SyncFailure("A download failed");
}
