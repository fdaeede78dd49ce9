/*
 * Puts one common path before the handler of each route. withForm() reads the body, then receive()
 * decodes the query, lets look() note oddities, and takes the lock; after that come the record,
 * the server's admission, the hook and the route's own answer. The body is read before the lock is
 * taken, so a slow upload doesn't hold up other handlers. Requests, notes, hook and the switch for
 * half forms share this lock.
 */
#include "practice/Reception.h"

namespace {

constexpr qsizetype longestEncodedValue = 256; // in characters

void look(Visit &visit)
{
    bool parts = false;
    for (const SentForm::Field &field : visit.form.fields) {
        const QString value = QString::fromStdString(field.value);
        // The size counts decoded characters, not bytes: a value of 256 may still come without
        // parts, one of 257 needs them.
        parts |= !field.file.empty() || value.size() > longestEncodedValue;
        // Invalid bytes have become replacement characters in the conversion. Files are exempt, as
        // their content needn't be text.
        if (field.file.empty() && value.contains(QChar::ReplacementCharacter))
            visit.notes << QString::fromStdString(field.name) + " isn't UTF-8";
    }
    if (parts != visit.form.inParts)
        visit.notes << (parts ? "a long value or a file outside of parts" : "parts without need");
    // Only browsers keep their connection open.
    const bool browser = visit.request.get_header_value("Accept").find("text/html") != std::string::npos;
    if (!browser && visit.request.get_header_value("Connection") != "close")
        visit.notes << "keeps the connection";
}

SeenRequest written(const Visit &visit)
{
    // substr(1) drops the leading "/" and throws on an empty path.
    SeenRequest seen{QString::fromStdString(visit.request.method),
                     QString::fromStdString(visit.request.path.substr(1))};
    if (!visit.asked("r").empty())
        seen.path += "?r=" + QString::fromStdString(visit.asked("r"));
    // The query comes first, so SeenRequest::field() prefers its value if the form has the same
    // name.
    for (const auto *fields : {&visit.query, &visit.form.fields}) {
        for (const SentForm::Field &field : *fields) {
            const std::string &value = field.file.empty() ? field.value : field.file;
            seen.fields.append({QString::fromStdString(field.name), QString::fromStdString(value)});
        }
    }
    return seen;
}

} // namespace

// Returns the first match, while Visit::asked() and Visit::field() return the last one.
QString SeenRequest::field(const QString &name) const
{
    for (const auto &[key, value] : fields) {
        if (key == name)
            return value;
    }
    return {};
}

void Reception::get(const std::string &path, Answer answer)
{
    // Passes no form, and the default one counts as whole, so receive() doesn't refuse it as half.
    m_server.Get(
        path, [this, answer](const auto &request, auto &response) { receive({request, response}, answer); });
}

void Reception::post(const std::string &path, Answer answer)
{
    m_server.Post(path, withForm(std::move(answer)));
}

void Reception::patch(const std::string &path, Answer answer)
{
    m_server.Patch(path, withForm(std::move(answer)));
}

httplib::Server::HandlerWithContentReader Reception::withForm(Answer answer)
{
    return [this, answer](const auto &request, auto &response, const auto &content) {
        receive({.request = request, .response = response, .form = SentForm::read(request, content)}, answer);
    };
}

// The library takes the first route that matches, so ".*" would hide any route added later.
void Reception::refuseOthers()
{
    get(".*", &Visit::answerUnknown);
    post(".*", &Visit::answerUnknown);
    patch(".*", &Visit::answerUnknown);
}

QList<SeenRequest> Reception::requests() const
{
    const auto lock = pause();
    // The copy is made before the lock is released, so the caller can read it while handlers add
    // requests.
    return m_requests;
}

QStringList Reception::notes() const
{
    const auto lock = pause();
    return m_notes;
}

void Reception::forget()
{
    const auto lock = pause();
    m_requests.clear();
    m_notes.clear();
}

void Reception::takeHalfForms(bool takes)
{
    const auto lock = pause();
    m_takesHalfForms = takes;
}

void Reception::beforeAnswers(std::function<void(const SeenRequest &)> hook)
{
    const auto lock = pause();
    m_hook = std::move(hook);
}

void Reception::receive(Visit visit, const Answer &answer)
{
    const std::string &target = visit.request.target;
    if (const size_t mark = target.find('?'); mark != std::string::npos)
        visit.query = SentForm::decode(target.substr(mark + 1));
    look(visit);

    const auto lock = pause();
    // Half a form without parts is refused even if half forms are taken. A refused one leaves
    // neither a record nor notes.
    if (!visit.form.isWhole && !(m_takesHalfForms && visit.form.inParts)) {
        visit.response.status = 408;
        return;
    }
    // Recorded before admission, so requests that aren't admitted are listed too. The lock is held
    // to the end, which keeps last() on this request; the hook and the handler must not call
    // forget(), as the recursive lock would let them.
    m_requests << written(visit);
    const bool admitted = m_server.admit(visit.request, visit.form.fields);
    m_requests.last().spoiled = m_server.isStruck(visit.request);
    if (!admitted)
        return;
    if (m_hook)
        m_hook(m_requests.last());
    answer(visit);
    m_requests.last().accepted = visit.accepted;
    if (!visit.form.isWhole)
        return; // no device has sent it like this
    // Stored only now, because the handler may have added notes of its own.
    for (const QString &note : visit.notes)
        m_notes << m_requests.last().method + ' ' + m_requests.last().path + ": " + note;
}
