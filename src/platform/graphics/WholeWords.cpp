#include "platform/graphics/WholeWords.h"

#include <QCache>
#include <QTextBoundaryFinder>

#include <unicode/ubrk.h>
#include <unicode/uchar.h>

namespace {

constexpr QChar joiner(0x2060), seam(0x200b);

struct Word {
    enum Kind { Space, Sign, Number, Letters, Characters } kind; // Characters: Chinese and Japanese
    QStringView text;
    bool isLoose; // letters, or a single character that ICU found in no longer word
};

// The words of a text. kind() returns Space before the first and after the last one.
class Line : public std::vector<Word> {
public:
    explicit Line(const QString &text);
    bool staysWithLast(size_t at) const; // true if no line may begin with this word

private:
    Word::Kind kind(size_t at) const { return at < size() ? (*this)[at].kind : Word::Space; }
    bool isShortLabel(const QString &text) const;
    bool isAlone(size_t at) const; // a single character
    bool isUnit(size_t at, qsizetype longest) const;
    bool signStays(size_t at) const;
    bool spaceStays(size_t at) const;
    bool isPair(size_t at) const;

    bool m_isOne = false; // the whole text is a single word
};

Word::Kind kindOf(int status, QChar first)
{
    if (status >= UBRK_WORD_KANA)
        return Word::Characters;
    if (status >= UBRK_WORD_LETTER || first.category() == QChar::Number_Other) // such as ²
        return Word::Letters;
    if (status >= UBRK_WORD_NUMBER) // ICU also returns this for B1
        return first.isDigit() ? Word::Number : Word::Letters;
    return first.isSpace() ? Word::Space : Word::Sign;
}

bool isOne(QStringView word) { return word.size() == (word.front().isHighSurrogate() ? 2 : 1); }

bool endsWord(QChar sign)
{
    return u_getIntPropertyValue(sign.unicode(), UCHAR_LINE_BREAK) == U_LB_CLOSE_PUNCTUATION;
}

Line::Line(const QString &text)
{
    static UErrorCode error = U_ZERO_ERROR;
    static UBreakIterator *const words = ubrk_open(UBRK_WORD, "zh", nullptr, 0, &error);
    ubrk_setText(words, reinterpret_cast<const UChar *>(text.utf16()), int(text.size()), &error);
    if (U_FAILURE(error))
        return;
    qsizetype begin = 0;
    for (int end = ubrk_next(words); end != UBRK_DONE; end = ubrk_next(words)) {
        const QStringView word = QStringView(text).sliced(begin, end - begin);
        const Word::Kind kind = kindOf(ubrk_getRuleStatus(words), word.front());
        const bool isLoose = kind == Word::Letters || (kind == Word::Characters && isOne(word));
        if (isLoose && !empty() && back().kind == kind &&
            back().isLoose) // adjacent loose words are one word, such as a name
            back().text = QStringView(back().text.begin(), word.end());
        else
            push_back({kind, word, isLoose});
        begin = end;
    }
    m_isOne = isShortLabel(text);
}

// True for short Chinese labels such as 養護商電話, which are never broken. Labels of required fields also
// have a star, narrow or wide.
bool Line::isShortLabel(const QString &text) const
{
    constexpr int longest = 5;
    const auto isStar = [](QStringView word) { return word == u"*" || word == u"＊"; };
    const auto belongs = [&](const Word &word) { return word.kind == Word::Characters || isStar(word.text); };
    return text.size() <= 2 * longest + 1 && std::ranges::all_of(*this, belongs) &&
           text.toUcs4().size() - std::ranges::count_if(*this, isStar, &Word::text) <= longest;
}

bool Line::isAlone(size_t at) const { return kind(at) == Word::Characters && isOne((*this)[at].text); }

bool Line::isUnit(size_t at, qsizetype longest) const
{
    return kind(at) == Word::Letters && (*this)[at].text.size() <= longest;
}

bool Line::staysWithLast(size_t at) const
{
    if (m_isOne)
        return true;
    const Word::Kind last = kind(at - 1), next = kind(at);
    if (last == Word::Sign || next == Word::Sign)
        return signStays(at);
    if (next == Word::Space)
        return spaceStays(at);
    if (last == Word::Space)
        return at > 1 && spaceStays(at - 1);
    // There is a gap before the last word.
    const bool begins = kind(at - 2) == Word::Space || kind(at - 2) == Word::Sign;
    if (next == Word::Number) // 第1次
        return isAlone(at - 1) && begins;
    if (last == Word::Number) // 9月
        return next == Word::Characters;
    if (last == Word::Letters) // A組
        return isAlone(at) || isOne((*this)[at - 1].text);
    if (isAlone(at)) // a single character belongs to the next word, if there is one
        return kind(at + 1) != Word::Characters;
    return isAlone(at - 1) && (begins || kind(at - 2) == Word::Characters);
}

// A sign at the beginning or end of a word stays with it. Short compounds such as kg/cm² and Wi-Fi aren't
// broken.
bool Line::signStays(size_t at) const
{
    const bool isBefore = kind(at - 1) == Word::Sign;
    const QStringView sign = (*this)[isBefore ? at - 1 : at].text;
    if (isBefore && (sign == u"/" || sign == u"-") && isUnit(at - 2, 3) && isUnit(at, 3))
        return true;
    if (kind(at - 1) == Word::Space || kind(at) == Word::Space || (isBefore && endsWord(sign.back())))
        return false;
    return kind(isBefore ? at - 2 : at + 1) == Word::Space;
}

// True for the space in "60 m" and "Fri AM", for example.
bool Line::spaceStays(size_t at) const
{
    if ((*this)[at].text != u" ")
        return false;
    if (kind(at + 1) == Word::Sign) // no line begins with a comma, or with a dash between two names
        return kind(at + 2) == Word::Space || endsWord((*this)[at + 1].text.front());
    if (kind(at - 1) == Word::Number)
        return (kind(at + 1) == Word::Characters && (*this)[at + 1].isLoose) || isUnit(at + 1, 2);
    if (isPair(at))
        return true;
    return kind(at - 1) == Word::Letters && isUnit(at + 1, 2) && (*this)[at + 1].text.back().isUpper();
}

// Two words of two characters stay together, as in 2026/12/18 週五 上午. More than two are a list.
bool Line::isPair(size_t at) const
{
    const auto isShort = [this](size_t word) {
        return kind(word) == Word::Characters && (*this)[word].text.size() == 2 &&
               kind(word - 1) == Word::Space && kind(word + 1) == Word::Space;
    };
    return isShort(at - 1) && isShort(at + 1) && !isShort(at - 3) && !isShort(at + 3);
}

QString join(const QString &text)
{
    const Line words(text);
    QString joined;
    joined.reserve(text.size() * 2);
    for (size_t at = 0; at < words.size(); ++at) {
        const auto &[kind, word, isLoose] = words[at];
        const bool stays = at > 0 && words.staysWithLast(at);
        if (stays && kind == Word::Space) {
            joined += QChar::Nbsp;
            continue;
        }
        if (stays && !joined.endsWith(QChar::Nbsp))
            joined += joiner;
        if (!stays && kind == Word::Letters &&
            joined.endsWith(',')) // lists without spaces may break after a comma
            joined += seam;
        for (qsizetype i = 0; i < word.size(); ++i) {
            if (kind == Word::Characters && i > 0 && !word[i].isLowSurrogate())
                joined += joiner;
            // Mail addresses and file names may break here.
            const auto next = word.begin() + i + 1;
            const bool ending = word[i] == '.' && next != text.end() && next->isLower();
            if (ending || (i > 0 && word[i - 1] == '@'))
                joined += seam;
            joined += word[i];
        }
    }
    return words.empty() ? text : joined;
}

} // namespace

// Finding Chinese words takes as long as the layout of their text, and users return to the same pages.
QString WholeWords::joined(const QString &text)
{
    static QCache<QString, QString> known(100'000); // characters
    if (const QString *joined = known.object(text))
        return *joined;
    const QString joined = join(text);
    known.insert(text, new QString(joined), text.size());
    return joined;
}

QStringList WholeWords::of(const QString &joined)
{
    QTextBoundaryFinder lines(QTextBoundaryFinder::Line, joined);
    QStringList words;
    for (qsizetype begin = 0, end; (end = lines.toNextBoundary()) >= 0; begin = end)
        words << joined.sliced(begin, end - begin)
                     .remove(joiner)
                     .split(' ', Qt::SkipEmptyParts); // Qt reports no boundary between numbers
    return words;
}
