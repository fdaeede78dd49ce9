/*
 * Serves the four calls by which a device synchronises with a back end: comparing change figures,
 * fetching pages of rows, fetching the keys of the present rows and uploading a row. A handler
 * looks up its table among those of the module, checks the form and builds its JSON as text from
 * rows that ServerTables picks for the community. Oddities in a form mostly become notes on the
 * visit, while an unknown table or an unreadable value ends the call. The comparison and the pages
 * give out sync times for later requests, so both end with show().
 */
#include "practice/sync/SyncApi.h"

#include "practice/sync/RowForm.h"
#include "practice/sync/RowText.h"
#include "practice/sync/ServerTables.h"

#include "platform/data/JsonText.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"

namespace {

// The name in the API is that of the TableName marker, or else the name of the record class.
QString serverName(const RecordType &type)
{
    const auto *name = type.marker<TableMarkers::TableName>();
    return name ? name->_Name : type.name;
}

// A missing or non-numeric comid gives 0.
int communityOf(const Visit &visit) { return std::atoi(visit.field("comid").c_str()); }

// Every form to a back end has "comid", and tables that differ by community have it a second time.
std::vector<std::string> fieldsFor(const ServerTable &table, std::vector<std::string> others)
{
    // For the table of sendKeys this gives comid, company_id, comid, table, or the same without
    // the second comid if the table has the NoComidFilter marker.
    std::vector<std::string> names{"comid", "company_id"};
    if (!table.type.marker<TableMarkers::NoComidFilter>())
        names.push_back("comid");
    names.insert(names.end(), others.begin(), others.end());
    return names;
}

void answer(Visit &visit, const QByteArray &text) { visit.answerText(text.toStdString()); }

} // namespace

// The handlers capture this, so the object must stay in place for as long as the back end can call
// them.
SyncApi::SyncApi(BackEnd &backEnd, ServerTables &tables, Module module)
    : m_tables(tables),
      m_schemes(module == Repairs ? DB_TableBase_rsc::Schemes() : DB_TableBase_ast::Schemes())
{
    const std::string controller = module == Repairs ? "v1/equipments" : "v1/sync";
    backEnd.post(controller + "/api-get-synctime", [this](Visit &visit, const auto &) { compare(visit); });
    backEnd.post(controller + "/api-download", [this](Visit &visit, const auto &) { sendPage(visit); });
    backEnd.post(controller + "/api-get-keys", [this](Visit &visit, const auto &) { sendKeys(visit); });
    backEnd.post(controller + "/api-upload", [this](Visit &visit, const auto &) { keepRow(visit); });
}

// Searches the schemes of this module only. A table of the other module counts as unknown here,
// even though ServerTables holds it.
ServerTable *SyncApi::find(const std::string &name) const
{
    for (const RecordType *type : m_schemes) {
        if (ServerTable *table = m_tables.find(*type); table && serverName(*type).toStdString() == name)
            return table;
    }
    return nullptr;
}

// On null the 404 has already been sent, so callers just return.
ServerTable *SyncApi::asked(Visit &visit) const
{
    ServerTable *table = find(visit.field("table"));
    if (!table) {
        visit.notes << "there is no table " + QString::fromStdString(visit.field("table"));
        visit.answer({{"status", "error"}, {"message", "unknown table"}}, 404);
    }
    return table;
}

void SyncApi::compare(Visit &visit) const
{
    // The form repeats tables[] for every table, so the loop adds one expected name for each, even
    // if the table is unknown.
    std::vector<std::string> expected{"comid", "company_id", "comid"};
    QByteArray text = R"({"values":{)";
    for (const SentForm::Field &field : visit.form.fields) {
        if (field.name != "tables[]")
            continue;
        expected.push_back(field.name);
        const ServerTable *table = find(field.value);
        if (!table) {
            visit.notes << "there is no table " + QString::fromStdString(field.value);
            continue;
        }
        const auto rows = m_tables.seen(*table, communityOf(visit));
        DateTime newest;
        qsizetype count = 0;
        // Without a sync_time column there is nothing to compare. The loop then runs over an empty
        // list, leaving a count of 0, but totalcount still gives the number of rows.
        for (const DB_TableBase *row : table->changed ? rows : std::vector<const DB_TableBase *>()) {
            const DateTime &changed = table->changed->value<DateTime>(row);
            // Counts the rows that share the newest time, in one pass. A newer time restarts the
            // count at 1 and an equal one adds 1: times 5, 7, 7, 6 give 7 with a count of 2.
            count = changed > newest ? 1 : count + (changed == newest);
            newest = std::max(newest, changed);
        }
        appendJson(text, QString::fromStdString(field.value));
        text += R"(:{"sync_time":")" + RowText::date(newest) + R"(","count":)" + QByteArray::number(count) +
                R"(,"totalcount":)" + QByteArray::number(qsizetype(rows.size())) + "},";
    }
    closeJson(text, '}');
    visit.expectForm(expected);
    answer(visit, text + '}');
    // The device now knows these times. If a row with the newest time changed again within the
    // same second, time and count would both stay the same and the change would go unnoticed.
    m_tables.show();
}

void SyncApi::sendPage(Visit &visit) const
{
    const ServerTable *table = asked(visit);
    if (!table)
        return;
    // A limit of 0 asks for the total only. The page is then empty, and the form is expected
    // without compress.
    const bool counts = visit.field("limit") == "0";
    const bool since = !visit.field("sync_time").empty();
    std::vector<std::string> others{"table", "page", "limit"};
    if (!counts)
        others.push_back("compress");
    if (since)
        others.push_back("sync_time");
    visit.expectForm(fieldsFor(*table, others));

    DateTime from;
    if (since) {
        const auto time = DateTime::parse(QString::fromStdString(visit.field("sync_time")));
        // Writing the parsed time back and comparing it also catches times that parse but are
        // spelt differently. A zero date is expected as 0001-01-01. The note doesn't stop the
        // answer: an unreadable time leaves the default, as if no sync_time had been sent.
        if (!time ||
            RowText::date(*time).replace("0000-00-00", "0001-01-01") != visit.field("sync_time").c_str())
            visit.notes << "sync_time is no time";
        from = time.value_or(from);
    }
    const auto rows = m_tables.seen(*table, communityOf(visit), from);
    const size_t limit = size_t(std::max(0, std::atoi(visit.field("limit").c_str())));
    // Pages count from 0, and both ends are cut to the number of rows. With 25 rows and a limit of
    // 10, page 2 covers rows 20 to 24 and page 3 is empty.
    const size_t first = std::min(rows.size(), limit * size_t(std::atoi(visit.field("page").c_str())));
    const size_t last = std::min(rows.size(), first + limit);
    const bool packed = visit.field("compress") == "1";

    QByteArray text = R"({"totalcount":)" + QByteArray::number(qsizetype(rows.size())) + R"(,"page":)" +
                      QByteArray::fromStdString(visit.field("page")) + R"(,"limit":)" +
                      QByteArray::fromStdString(visit.field("limit"));
    // Packed rows are bare values, so the column names are sent once, ahead of them.
    if (packed)
        text += R"(,"columnNames":)" + RowText::columnNames(table->type);
    text += R"(,"values":[)";
    for (size_t i = first; i < last; ++i) {
        if (packed)
            RowText::appendValues(text, *rows[i]);
        else
            RowText::appendObject(text, *rows[i]);
        text += ',';
    }
    closeJson(text, ']');
    answer(visit, text + '}');
    m_tables.show();
}

void SyncApi::sendKeys(Visit &visit) const
{
    const ServerTable *table = asked(visit);
    if (!table)
        return;
    visit.expectForm(fieldsFor(*table, {"table"}));
    QByteArray text = R"({"values":[)";
    for (const DB_TableBase *row : m_tables.seen(*table, communityOf(visit))) {
        const RowKey key = table->keyOf(*row);
        text += "{\"" + table->key.jsonName + "\":";
        // A null text marks a numeric key. An empty text that isn't null is still sent as a
        // string.
        if (key.text.isNull())
            text += QByteArray::number(key.number);
        else
            appendJson(text, key.text);
        text += "},";
    }
    closeJson(text, ']');
    answer(visit, text + '}');
}

void SyncApi::keepRow(Visit &visit) const
{
    ServerTable *table = asked(visit);
    if (!table)
        return;
    const QString name = serverName(table->type);
    // The form names its fields after the part behind the last backslash. Without a backslash,
    // lastIndexOf gives -1 and the whole name is used.
    const RowForm form(visit, table->type, name.mid(name.lastIndexOf('\\') + 1),
                       {"comid", "company_id", "table"});
    // The draft is filled first to learn the key and the community, and to turn down invalid
    // values before any table is touched.
    const auto draft = DB_TableBase::create(table->type);
    if (!form.fill(*draft))
        return visit.answer({{"status", "error"}, {"message", "invalid value"}});
    const bool shared = table->type.marker<TableMarkers::NoComidFilter>();
    // This is only noted; the row is stored all the same.
    if (table->community && !shared && table->community->value<int>(draft.get()) != communityOf(visit))
        visit.notes << "a row of another community";
    // The form is filled in a second time here, into the record that keep() provides.
    const DB_TableBase *record = &m_tables.keep(*table, form.uuid(), table->keyOf(*draft),
                                                [&](DB_TableBase &record) { form.fill(record); });
    visit.accepted = true;
    // With this habit the answer repeats the values as sent, not as stored. Key and sync_time
    // still come from the stored row, since the server may have set them.
    if (m_tables.habits().returnsSent) {
        table->setKey(*draft, table->keyOf(*record));
        if (table->changed)
            table->changed->value<DateTime>(draft.get()) = table->changed->value<DateTime>(record);
        record = draft.get();
    }

    QByteArray text = R"({"status":"success","data":)";
    RowText::appendObject(text, *record);
    answer(visit, text + '}');
}
