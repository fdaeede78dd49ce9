/*
 * Stateless helpers that encode text, phrase dates and locate nodes on the stage.
 */
#include "ui/helpers/TessaroUIUtility.h"

#include "core/texts/Translator.h"
#include "core/tools/Digest.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

QString TessaroUI::Utility::ToMD5(const QString &String) { return Tovrin::Utility::ToMD5(String); }

QString TessaroUI::Utility::ToBase64(const QString &String)
{
    // Percent-encoding first leaves only ASCII: "ä" becomes "%C3%A4" before Base64. Decoding must
    // undo both in reverse order.
    return QString::fromLatin1(QUrl::toPercentEncoding(String).toBase64());
}

QString TessaroUI::Utility::GetPrettyDate(const DateTime &d)
{
    const auto ago = [](qint64 count, const char *one, const char *many) {
        return Translator::Translate(QString::number(count) + "[[" + (count == 1 ? one : many) + "]]");
    };
    const qint64 ticks = DateTime::now().ticks() - d.ticks();
    const qint64 days = ticks / DateTime::ticksPerDay, seconds = ticks / DateTime::ticksPerSecond;
    // Division truncates towards zero, so a date less than a day ahead has 0 days and ends as
    // "just now".
    if (days < 0 || days >= 31)
        return d.toString(u"yyyy/MM/dd");
    // Rounds up: 7 days give 1 week, 8 to 14 give 2.
    if (days >= 7)
        return ago((days + 6) / 7, "weeks ago", "weeks ago");
    if (days > 1)
        return ago(days, "days ago", "days ago");
    // Counts full 24 hours, not calendar days.
    if (days == 1)
        return Translator::Translate("[[yesterday]]");
    if (seconds < 60)
        return Translator::Translate("[[just now]]");
    if (seconds < 3600)
        return ago(seconds / 60, "minute ago", "minutes ago");
    return ago(seconds / 3600, "hour ago", "hours ago");
}

CanvasGroup *TessaroUI::Utility::FindCanvasRoot(const Node *transform)
{
    // Stops directly below the stage's root, or at the topmost ancestor of a node outside the
    // stage.
    while (transform->parentNode() && transform->parentNode() != Stage::root())
        transform = transform->parentNode();
    return transform->component<CanvasGroup>();
}

QRectF TessaroUI::Utility::RectTransformToScreenSpace(const Node *RT)
{
    const Node *stage = Stage::root();
    const QRectF shown = RT->mapRectToItem(stage, RT->boundingRect());
    // Turns y upwards: on a stage 800 high, a node from 100 to 150 below the top gets y = 650, its
    // lower edge.
    return {shown.x(), stage->height() - shown.bottom(), shown.width(), shown.height()};
}
