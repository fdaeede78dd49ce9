#include "storage/outbox/TextMerge.h"

#include <QStringList>

#include <algorithm>
#include <vector>

// Texts with more differences count as completely different. This limits the time and memory for huge texts.
static constexpr int maximumDifferences = 1000;

// Some servers drop blanks at the ends of a text, or end lines with CR LF.
static bool isSameLine(const QString &a, const QString &b)
{
    return QStringView(a).trimmed() == QStringView(b).trimmed();
}

static bool areSameLines(const QStringList &a, const QStringList &b)
{
    return std::ranges::equal(a, b, isSameLine);
}

// Some servers also drop blank lines at the ends of a text.
static bool isSameText(QStringList a, QStringList b)
{
    const auto isBlank = [](const QString &line) { return QStringView(line).trimmed().isEmpty(); };
    for (QStringList *lines : {&a, &b}) {
        while (!lines->isEmpty() && isBlank(lines->last()))
            lines->removeLast();
        while (!lines->isEmpty() && isBlank(lines->first()))
            lines->removeFirst();
    }
    return areSameLines(a, b);
}

// Returns for each line of `a` its index in `b`, or -1 if it isn't there. Finds the fewest differences with
// Myers' algorithm.
static std::vector<int> commonLines(const QStringList &a, const QStringList &b)
{
    std::vector<int> common(a.size(), -1);
    // How many lines of `a` can be passed with d differences, `added` of which are lines that only `b` has.
    std::vector<std::vector<int>> passed;
    const auto endsWithAddition = [&](int d, int added) {
        return added == d || (added > 0 && passed[d - 1][added - 1] > passed[d - 1][added]);
    };
    const auto passedBefore = [&](int d, int added) { // without the common lines after the last difference
        if (d == 0)
            return 0;
        return endsWithAddition(d, added) ? passed[d - 1][added - 1] : passed[d - 1][added] + 1;
    };
    const auto shift = [](int d, int added) { return 2 * added - d; }; // from a line of `a` to that of `b`

    int d = 0, added = 0;
    for (passed.push_back({0});; ++added) {
        if (added > d) {
            if (++d > maximumDifferences)
                return common;
            passed.emplace_back(d + 1);
            added = 0;
        }
        int line = passedBefore(d, added), other = line + shift(d, added);
        for (; line < a.size() && other < b.size() && isSameLine(a[line], b[other]); ++other)
            ++line;
        passed[d][added] = line;
        if (line >= a.size() && other >= b.size())
            break;
    }
    for (; d >= 0; --d) {
        for (int line = passedBefore(d, added); line < passed[d][added]; ++line)
            common[line] = line + shift(d, added);
        if (d > 0 && endsWithAddition(d, added))
            --added;
    }
    return common;
}

// Appends both versions of a place, with their common lines only once.
static void appendBoth(QStringList &merged, const QStringList &theirs, const QStringList &mine)
{
    const std::vector<int> common = commonLines(theirs, mine);
    qsizetype next = 0;
    for (qsizetype i = 0; i < theirs.size(); ++i) {
        if (common[i] < 0) {
            merged += theirs[i];
        } else {
            merged += mine.mid(next, common[i] + 1 - next);
            next = common[i] + 1;
        }
    }
    merged += mine.mid(next);
}

static QStringList linesOf(const QString &text) { return text.isEmpty() ? QStringList() : text.split('\n'); }

QString TextMerge::merged(const QString &base, const QString &mine, const QString &theirs)
{
    const QStringList before = linesOf(base), own = linesOf(mine), others = linesOf(theirs);
    if (areSameLines(own, before) || areSameLines(own, others))
        return theirs;
    if (isSameText(others, before))
        return mine;

    const std::vector<int> inOwn = commonLines(before, own), inOthers = commonLines(before, others);
    QStringList merged;
    qsizetype line = 0, ownLine = 0, othersLine = 0; // the first ones that haven't been merged yet
    const auto mergeUntil = [&](qsizetype end, qsizetype ownEnd, qsizetype othersEnd) {
        const QStringList was = before.mid(line, end - line), my = own.mid(ownLine, ownEnd - ownLine),
                          their = others.mid(othersLine, othersEnd - othersLine);
        if (areSameLines(my, was))
            merged += their;
        else if (areSameLines(their, was))
            merged += my;
        else
            appendBoth(merged, their, my);
        line = end, ownLine = ownEnd, othersLine = othersEnd;
    };
    for (qsizetype i = 0; i < before.size(); ++i) {
        if (inOwn[i] < 0 || inOthers[i] < 0)
            continue;
        mergeUntil(i, inOwn[i], inOthers[i]);
        merged += own[ownLine];
        ++line, ++ownLine, ++othersLine;
    }
    mergeUntil(before.size(), own.size(), others.size());
    return areSameLines(merged, others) ? theirs : merged.join('\n');
}
