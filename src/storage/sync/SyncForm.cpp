/*
 * Turns a record into form fields and reads the server's JSON answer. add() walks through the
 * fields of the record's own class, lets their markers decide what is left out or encoded, and
 * writes each value as text. The checks for acceptance, refusal and reason share answerTo(), so
 * they judge the same reply, while rowIn() reads the row from the answer's data.
 */
#include "storage/sync/SyncForm.h"

#include "core/net/ServerCommunicator.h"
#include "core/replies/J_V1_API.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "storage/schema/TableMarkers.h"

static QString textOf(const FieldInfo &field, const DB_TableBase &record)
{
    const void *value = field.at(&record);
    switch (field.type->kind) {
    case ValueType::Text:
        return *static_cast<const QString *>(value);
    case ValueType::Date:
        return SyncForm::date(*static_cast<const DateTime *>(value));
    case ValueType::Double: {
        QByteArray text;
        // The JSON writer formats the number, so that a form carries the same text as JSON would.
        appendJson(text, *static_cast<const double *>(value));
        return QString::fromLatin1(text);
    }
    default:
        return QString::number(field.type->integer(value));
    }
}

static bool isEmpty(const FieldInfo &field, const DB_TableBase &record)
{
    // Text and Int can count as empty, the number 0 included; a date or a double is sent whatever
    // its value.
    return field.type->kind == ValueType::Text  ? field.value<QString>(&record).isEmpty()
           : field.type->kind == ValueType::Int ? field.value<int>(&record) == 0
                                                : false;
}

void SyncForm::add(Tovrin::ServerCommunicator &request, const QString &prefix, const DB_TableBase &record,
                   Empty empty)
{
    for (const FieldInfo &field : record.ownType().fields) {
        if (field.marker<TableMarkers::NoUpload>())
            continue;
        if (empty == LeaveOutEmpty && field.marker<TableMarkers::NoUploadOnEmpty>() && isEmpty(field, record))
            continue;
        QString text = textOf(field, record);
        // Turns "a b" into "a%20b". A null text is passed on as null.
        if (field.marker<TableMarkers::UseUrlEncode>() && !text.isNull())
            text = QString::fromLatin1(QUrl::toPercentEncoding(text));
        request.AddPostForm(prefix + '[' + field.name + ']', text);
    }
}

std::shared_ptr<DB_TableBase> SyncForm::rowIn(const Tovrin::ServerCommunicator &request,
                                              const RecordType &type)
{
    J_V1_API answer;
    // The response is used without a check, so call this after a request that got one.
    JsonReader(JsonReader::Replies).read(request.response->body(), answer);
    const std::shared_ptr<DB_TableBase> row = DB_TableBase::create(type);
    JsonReader(JsonReader::Replies).readParsed(std::move(answer.data), type, row.get());
    return row;
}

static J_V1_API answerTo(const Tovrin::ServerCommunicator &request)
{
    J_V1_API answer;
    // A refusal takes precedence over a response; with neither, the answer is returned unfilled.
    if (const HttpReplyPtr &reply = request.refusal ? request.refusal : request.response)
        JsonReader(JsonReader::Replies).read(reply->body().trimmed(), answer);
    return answer;
}

// Only these answers are refusals, because servers accept records in many ways. Photos even get empty
// answers.
bool SyncForm::isRefused(const Tovrin::ServerCommunicator &request)
{
    static const QStringList refusals{"error", "fail", "false"};
    return request.refusal || refusals.contains(answerTo(request).status, Qt::CaseInsensitive);
}

QString SyncForm::reasonIn(const Tovrin::ServerCommunicator &request)
{
    constexpr qsizetype longest = 200;
    const boost::json::value message = answerTo(request).message;
    if (!message.is_string())
        return {};
    QString reason = QString::fromUtf8(message.get_string()).simplified();
    // Of 300 characters, 199 and the ellipsis remain, which makes 200. If the 199th is the first
    // half of a surrogate pair, 198 are kept, so that the pair isn't split.
    if (reason.size() > longest)
        reason = reason.first(longest - (reason[longest - 2].isHighSurrogate() ? 2 : 1)) + u'…';
    return reason;
}

bool SyncForm::isAccepted(const Tovrin::ServerCommunicator &request)
{
    return request.response && !request.response->hasPage() && !isRefused(request);
}
