/*
 * Writes the text of the paging bar: with 50 rows per page and 120 in total, Focus 2 gives rows
 * 101 to 120.
 */
#include "shell/listpages/InfoParams.h"

QString InfoParams::Text(const NoData::Tables &Of) const
{
    if (m_total <= 0)
        return NoData::IsKnown(Of) ? Translator::Translate("[[沒有結果]]") : QString();
    const int first = Focus * m_perPage + 1, last = std::min(m_total, (Focus + 1) * m_perPage);
    return Translator::Translate("[[row {0} to {1} , total {2}]]")
        .replace("{0}", QString::number(first))
        .replace("{1}", QString::number(last))
        .replace("{2}", QString::number(m_total));
}
