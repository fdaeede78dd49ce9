/*
 * Turns JSON text into boost::json values and back. For reading, parseJson() runs Boost's event
 * parser, whose calls land in ValueBuilder: finished values gather on a stack and are folded into
 * their container when it closes, and the last one left is the document. For writing, appendJson()
 * calls itself along the nested values and appends to one buffer of the caller. Containers put a
 * comma behind each item, and closeJson() turns the last comma into the bracket.
 */
#include "platform/data/JsonText.h"

#include <boost/json/basic_parser_impl.hpp>
#include <boost/json/monotonic_resource.hpp>
#include <boost/json/value_stack.hpp>

#include <charconv>
#include <cmath>

namespace json = boost::json;

namespace {
// Builds values as json::parse() does, but reads numbers exactly: json::parse() gets the last digit wrong in
// a tenth of all doubles.
struct ValueBuilder {
    static constexpr size_t max_object_size = json::object::max_size();
    static constexpr size_t max_array_size = json::array::max_size();
    static constexpr size_t max_key_size = json::string::max_size();
    static constexpr size_t max_string_size = json::string::max_size();

    using Error = json::error_code;
    // Holds the finished values whose container is still open, and the characters of a key or
    // string that arrives in parts.
    json::value_stack stack;

    // The storage has to be set before the first push. The finished value shares ownership of it
    // and so keeps its memory alive.
    explicit ValueBuilder(json::storage_ptr storage) { stack.reset(std::move(storage)); }

    bool on_document_begin(Error &) { return true; }
    bool on_document_end(Error &) { return true; }
    bool on_object_begin(Error &) { return true; }
    // Keys and values already lie on the stack, and the top `count` pairs become one object:
    // {"a":1,"b":2} ends with a count of 2 and four entries to fold.
    bool on_object_end(size_t count, Error &)
    {
        stack.push_object(count);
        return true;
    }
    bool on_array_begin(Error &) { return true; }
    bool on_array_end(size_t count, Error &)
    {
        stack.push_array(count);
        return true;
    }
    // Text can come in pieces, for example around an escape. The stack joins them until push_key()
    // or push_string() adds the last one.
    bool on_key_part(std::string_view part, size_t, Error &)
    {
        stack.push_chars(part);
        return true;
    }
    bool on_key(std::string_view part, size_t, Error &)
    {
        stack.push_key(part);
        return true;
    }
    bool on_string_part(std::string_view part, size_t, Error &)
    {
        stack.push_chars(part);
        return true;
    }
    bool on_string(std::string_view part, size_t, Error &)
    {
        stack.push_string(part);
        return true;
    }
    // Nothing is kept here: parseJson() passes the whole text in one call, so numbers aren't split
    // and on_double() sees all their digits.
    bool on_number_part(std::string_view, Error &) { return true; }
    bool on_int64(int64_t number, std::string_view, Error &)
    {
        stack.push_int64(number);
        return true;
    }
    bool on_uint64(uint64_t number, std::string_view, Error &)
    {
        stack.push_uint64(number);
        return true;
    }
    bool on_double(double number, std::string_view text, Error &)
    {
        // Replaces the parser's approximation by the nearest double. If the text is out of range,
        // from_chars() leaves `number` alone and the parser's value stands.
        std::from_chars(text.data(), text.data() + text.size(), number);
        stack.push_double(number);
        return true;
    }
    bool on_bool(bool value, Error &)
    {
        stack.push_bool(value);
        return true;
    }
    bool on_null(Error &)
    {
        stack.push_null();
        return true;
    }
    bool on_comment_part(std::string_view, Error &) { return true; }
    bool on_comment(std::string_view, Error &) { return true; }
};

// A template, so that a float is not widened first: 0.1f gives 0.1, while as a double it would
// give 0.10000000149011612. Whole numbers get no decimal point: 2.0 becomes 2.
template<class Number> void appendDecimal(QByteArray &text, Number number)
{
    // JSON has no notation for infinities or NaN.
    if (!std::isfinite(number)) {
        text += "null";
        return;
    }
    // Without exponents the text gets long: the largest double has 309 digits, and 5e-324 takes
    // 326 characters.
    char digits[400];
    const auto end = std::to_chars(digits, std::end(digits), number, std::chars_format::fixed).ptr;
    text.append(digits, end - digits);
}

// Copies stretches of plain characters at once. `run` is the start of the stretch not yet copied:
// for a"b, the quote triggers copying a and writing \", and b follows after the loop.
void appendQuoted(QByteArray &text, std::string_view utf8)
{
    text += '"';
    auto run = utf8.begin();
    for (auto c = utf8.begin(); c != utf8.end(); ++c) {
        // The cast matters: where char is signed, the bytes of multi-byte UTF-8 characters are
        // negative and would pass for control characters.
        if (uchar(*c) >= ' ' && *c != '"' && *c != '\\')
            continue;
        text.append(&*run, c - run);
        run = c + 1;
        switch (*c) {
        case '\n':
            text += "\\n";
            break;
        case '\r':
            text += "\\r";
            break;
        case '\t':
            text += "\\t";
            break;
        case '"':
        case '\\':
            (text += '\\') += *c;
            break;
        default:
            text += "\\u00" + QByteArray::number(*c, 16).rightJustified(2, '0');
        }
    }
    text.append(&*run, utf8.end() - run);
    text += '"';
}
} // namespace

std::optional<json::value> parseJson(QByteArrayView text, QString *error)
{
    // Some editors write a byte-order mark.
    if (text.startsWith("\xEF\xBB\xBF"))
        text = text.sliced(3);

    json::parse_options options;
    options.max_depth = deepestJson;
    // The resource hands out memory from growing blocks and frees it all together, once the last
    // value that shares it is gone. Changing a parsed value doesn't give memory back earlier.
    json::basic_parser<ValueBuilder> parser(options, json::make_shared_resource<json::monotonic_resource>());
    json::error_code code;
    // The `false` says that no more text follows, so an unfinished document is an error.
    const size_t used = parser.write_some(false, text.data(), size_t(text.size()), code);
    // The parser stops without an error after one complete document: for `{} x`, `used` is 3 of 4
    // bytes.
    if (!code && used < size_t(text.size()))
        code = json::error::extra_data;
    if (!code)
        return parser.handler().stack.release();
    // The position doesn't count a skipped byte-order mark.
    if (error)
        *error =
            QStringLiteral("No JSON at byte %1: %2").arg(used).arg(QString::fromStdString(code.message()));
    return {};
}

QByteArray jsonText(const json::value &value)
{
    QByteArray text;
    appendJson(text, value);
    return text;
}

void appendJson(QByteArray &text, const json::value &value)
{
    switch (value.kind()) {
    case json::kind::null:
        text += "null";
        break;
    case json::kind::bool_:
        text += value.get_bool() ? "true" : "false";
        break;
    case json::kind::int64:
        text += QByteArray::number(qint64(value.get_int64()));
        break;
    case json::kind::uint64:
        text += QByteArray::number(quint64(value.get_uint64()));
        break;
    case json::kind::double_:
        appendDecimal(text, value.get_double());
        break;
    case json::kind::string:
        appendQuoted(text, value.get_string());
        break;
    case json::kind::array:
        text += '[';
        for (const json::value &held : value.get_array()) {
            appendJson(text, held);
            text += ',';
        }
        closeJson(text, ']');
        break;
    case json::kind::object:
        text += '{';
        for (const auto &[key, held] : value.get_object()) {
            appendQuoted(text, key);
            text += ':';
            appendJson(text, held);
            text += ',';
        }
        closeJson(text, '}');
        break;
    }
}

// A null string is written as "" here. JsonWriter checks for null before it calls this.
void appendJson(QByteArray &text, const QString &value)
{
    const QByteArray utf8 = value.toUtf8();
    appendQuoted(text, {utf8.constData(), size_t(utf8.size())});
}

void appendJson(QByteArray &text, double value) { appendDecimal(text, value); }

void appendJson(QByteArray &text, float value) { appendDecimal(text, value); }

// `[1,` becomes `[1]`, and an empty `[` becomes `[]`. The opening bracket must already be in
// `text`, or the comma of an outer container would be replaced.
void closeJson(QByteArray &text, char bracket)
{
    if (text.endsWith(','))
        text.back() = bracket;
    else
        text += bracket;
}
