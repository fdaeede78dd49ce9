/*
 * Loads a customer's deployment file, checks it and keeps it as the current one. Load() fills a
 * local object and replaces the shared one only after the checks, so a failure leaves the earlier
 * deployment in use.
 */
#include "core/settings/Deployment.h"

#include "platform/data/JsonReader.h"
#include "platform/data/Reflect.h"
#include "platform/data/WholeFile.h"

#include <QUrl>

REFLECT(Deployment)

static Deployment s_current;

static QString problemOf(const Deployment &deployment)
{
    if (deployment.portal.isEmpty())
        return "\"portal\" is missing";
    const QUrl portal(deployment.portal);
    if ((portal.scheme() != "https" && portal.scheme() != "http") || portal.host().isEmpty())
        return "\"portal\" is no http or https address";
    for (const QString &text : {deployment.file_key, deployment.file_iv}) {
        // Text whose Latin-1 and UTF-8 bytes are equal is ASCII: "é" has one byte in the first and
        // two in the second. DES needs exactly 8 bytes for the key and for the IV.
        if (text.toLatin1().size() != 8 || text.toLatin1() != text.toUtf8())
            return "\"file_key\" and \"file_iv\" need 8 ASCII characters each";
    }
    return {};
}

// The reference stays valid, but a later Load() changes what it shows.
const Deployment &Deployment::current() { return s_current; }

QString Deployment::Load(const QString &path)
{
    Deployment loaded;
    QString problem;
    if (const std::optional<QByteArray> text = WholeFile::read(path, &problem)) {
        JsonReader reader(JsonReader::Settings);
        problem = reader.read(*text, loaded) ? problemOf(loaded) : reader.errors().first();
    }
    // Null means success, which is what problemOf() returns through {}.
    if (!problem.isNull())
        return path + ": " + problem;
    if (!loaded.portal.endsWith('/'))
        loaded.portal += '/';
    s_current = loaded;
    return {};
}
