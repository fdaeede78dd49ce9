#pragma once

#include "practice/sample/Sample.h"
#include "practice/sync/WorkOrder.h"

#include "platform/data/JsonWriter.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/Rsc_Post_Extra.h"

// A repair report whose rows are being created.
struct ReportCase {
    using Status = DB_Rsc_Post::f_statusEnum;
    using Poster = DB_Rsc_Post::p_typeEnum;

    DB_Rsc_Post post;
    Rsc_Post_Extra extra;
    QString subject; // of its photos
    DateTime date;
    std::optional<DB_Facility> facility;

    // The assigned company and its employee.
    int company = 0;
    QString agent;

    // Assigns the work and adds all rows that the report's state implies.
    void assign(Sample &sample);

    QString photo(Sample &sample) const
    {
        return sample.photo(QStringLiteral("rsc/uploads/post/%1/%2/").arg(post.comid).arg(post.threadid),
                            subject);
    }
    // A time `days` after the report, but not in the future.
    DateTime later(Sample &sample, double days) const
    {
        return std::min(date.addDays(days).addSeconds(sample.dice(7000)), sample.now.addSeconds(-30));
    }

    template<class T> static QString json(const T &value)
    {
        return QString::fromUtf8(JsonWriter::write(value, JsonWriter::KeepNulls));
    }
};
