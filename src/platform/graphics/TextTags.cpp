#include "platform/graphics/TextTags.h"

#include "platform/graphics/WholeWords.h"

#include <QRegularExpression>

namespace {

struct Piece {
    QString source;
    QString styled = {}; // the tag for Qt; empty for texts and for tags without a partner
};

// Escapes a text for Qt's StyledText, which drops repeated spaces and those at the beginning of a line, and
// breaks lines at non-breaking spaces unless they are written as &nbsp;. After several spaces a line may
// break. `afterSpace` is true if the text before ended with a space or a line break.
QString shownAsItIs(QStringView text, bool &afterSpace)
{
    constexpr QChar seam(0x200b);
    QString shown;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const QChar letter = text[i];
        const bool space = letter == ' ', more = space && i + 1 < text.size() && text[i + 1] == ' ';
        const bool again = space && i > 0 && text[i - 1] == ' ';
        if (letter == '<')
            shown += "&lt;";
        else if (letter == '>')
            shown += "&gt;";
        else if (letter == '&')
            shown += "&amp;";
        else if (letter == '\n')
            shown += "<br>";
        else if (letter == '\t')
            shown += QString("&nbsp;").repeated(4);
        else if ((space && (afterSpace || more || again)) || letter == QChar::Nbsp)
            shown += "&nbsp;";
        else
            shown += letter;
        if (again && !more && !afterSpace)
            shown += seam;
        afterSpace = space ? afterSpace || !more : letter == '\n';
    }
    return shown;
}

// Prevents line breaks inside words. Words may contain tags, so this needs the whole text.
void joinWords(std::vector<Piece> &pieces)
{
    QString text;
    for (const Piece &piece : pieces)
        if (piece.styled.isEmpty())
            text += piece.source;
    const QString joined = WholeWords::joined(text);
    qsizetype end = 0;
    for (Piece &piece : pieces) {
        if (!piece.styled.isEmpty())
            continue;
        const qsizetype begin = end;
        for (const QChar letter : piece.source) {
            while (joined[end] != letter && (letter != ' ' || joined[end] != QChar::Nbsp))
                ++end;
            ++end;
        }
        piece.source = joined.sliced(begin, end - begin);
    }
}

// The opening tag for Qt, which expects the alpha value at the beginning of a colour.
QString begun(const QString &tag)
{
    if (tag == "<b>")
        return tag;
    const QString color = tag.sliced(7).chopped(1);
    return "<font color=\"" + (color.size() == 9 ? '#' + color.last(2) + color.sliced(1, 6) : color) + "\">";
}

const QRegularExpression &anyTag()
{
    static const QRegularExpression tag(
        "<(?:(b)|color=(#[0-9A-Fa-f]{6}(?:[0-9A-Fa-f]{2})?|black)|/(b|color))>");
    return tag;
}

} // namespace

QString TextTags::plain(const QString &text)
{
    return text.contains('<') ? QString(text).remove(anyTag()) : text;
}

QString TextTags::toStyledText(const QString &text, bool keepsWords)
{
    if (!text.contains('<'))
        return {};
    std::vector<Piece> pieces;
    std::vector<size_t> open;
    bool any = false;
    qsizetype from = 0;
    for (auto matches = anyTag().globalMatch(text); matches.hasNext();) {
        const auto match = matches.next();
        pieces.push_back({text.sliced(from, match.capturedStart() - from)});
        pieces.push_back({match.captured()});
        from = match.capturedEnd();
        if (match.captured(3).isEmpty()) {
            open.push_back(pieces.size() - 1);
            continue;
        }
        const bool bold = match.captured(3) == "b";
        const auto partner = std::find_if(open.rbegin(), open.rend(),
                                          [&](size_t at) { return (pieces[at].source == "<b>") == bold; });
        if (partner == open.rend())
            continue;
        pieces[*partner].styled = begun(pieces[*partner].source);
        pieces.back().styled = bold ? "</b>" : "</font>";
        open.erase(partner.base() - 1, open.end()); // tags that were opened in between have no end tag
        any = true;
    }
    if (!any)
        return {};
    pieces.push_back({text.sliced(from)});
    if (keepsWords)
        joinWords(pieces);
    QString styled;
    bool afterSpace = true;
    for (const Piece &piece : pieces)
        styled += piece.styled.isEmpty() ? shownAsItIs(piece.source, afterSpace) : piece.styled;
    return styled;
}
