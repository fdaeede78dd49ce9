#pragma once

#include "practice/sample/Sample.h"
#include "practice/sync/WorkOrder.h"

#include "platform/data/JsonWriter.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/Rsc_Post_Extra.h"

// A repair report while its rows are made.
struct ReportCase {
    using Status = DB_Rsc_Post::f_statusEnum;
    using Poster = DB_Rsc_Post::p_typeEnum;

    DB_Rsc_Post post;
    Rsc_Post_Extra extra;
    QString subject; // of its photos
    DateTime date;
    std::optional<DB_Facility> facility;

    // Who does the work, once it is assigned.
    int company = 0;
    QString agent;

    // Gives the work to somebody, with all that follows up to the report's state.
    void assign(Sample &sample);

    QString photo(Sample &sample) const
    {
        return sample.photo(QStringLiteral("rsc/uploads/post/%1/%2/").arg(post.comid).arg(post.threadid),
                            subject);
    }
    // So many days after the report, though not in the future.
    DateTime later(Sample &sample, double days) const
    {
        return std::min(date.addDays(days).addSeconds(sample.dice(7000)), sample.now.addSeconds(-30));
    }

    template<class T> static QString json(const T &value)
    {
        return QString::fromUtf8(JsonWriter::write(value, JsonWriter::KeepNulls));
    }
};
