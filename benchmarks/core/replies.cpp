// 5,000 records of ten fields through ToV2List, against Boost.JSON's parse alone.
#include "Compare.h"
#include "core/replies/J_ServerResponseBase_Convert.h"
#include "platform/data/DateTime.h"
#include "platform/data/JsonWriter.h"
#include "platform/data/Reflect.h"

#include <boost/json/parse.hpp>

namespace {

// Two integers, six texts, a float and a time, so that the conversion has to handle different
// types and not just copy texts.
struct Row {
    RECORD(Row)
    FIELD(int, seq);
    FIELD(int, comid);
    FIELD(QString, name);
    FIELD(QString, spec);
    FIELD(QString, floor);
    FIELD(QString, buildno);
    FIELD(QString, sysname);
    FIELD(float, price);
    FIELD(QString, remark);
    FIELD(DateTime, sync_time);
};
REFLECT(Row)

} // namespace

int main()
{
    QList<Row> rows(5000);
    // Some values repeat, such as 40 models, 30 floors and 12 buildings, while others differ in
    // each row. Quarters are exact in a float: the last price is 4999 / 4 = 1249.75.
    for (int i = 0; i < rows.size(); ++i) {
        Row &row = rows[i];
        row.seq = i;
        row.comid = 12;
        row.name = "發電機 " + QString::number(i);
        row.spec = "380 V, 60 Hz, model " + QString::number(i % 40);
        row.floor = QString::number(i % 30) + "F";
        row.buildno = "B" + QString::number(i % 12);
        row.sysname = "電力系統";
        row.price = float(i) / 4;
        row.remark = "checked and found in order";
        row.sync_time = DateTime(2026, 1, 1).addSeconds(i);
    }
    const QByteArray text = JsonWriter::write(rows);
    // Only parses and drops the result; ToV2List also has to fill the rows, which the limit of 3
    // allows for.
    const double plain = timed([&] { boost::json::parse({text.constData(), size_t(text.size())}); });
    const double ours = timed([&] { J_ServerResponseBase_Convert::ToV2List<Row>(text); });
    return report("replies", ours, plain, 3);
}
