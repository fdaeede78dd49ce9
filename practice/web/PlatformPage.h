#pragma once

#include <QList>
#include <QStringList>

// A page of the company's web platform, written from its top down. All texts are plain ones.
class PlatformPage {
public:
    struct Button { // what it sends, and what stands on it
        QString name;
        QString value;
        QString text;
    };

    PlatformPage(QString title, QString about) : m_title(std::move(title)), m_about(std::move(about)) {}

    PlatformPage &part(const QString &heading);
    PlatformPage &row(const QString &label, const QString &value, const QString &colour = {});
    PlatformPage &link(const QString &label, const QString &value, const QString &address);
    PlatformPage &photos(const QStringList &addresses);
    // A form that is sent to this very page. With a label it has a field "note".
    PlatformPage &form(const QList<Button> &buttons, const QString &noteLabel = {});

    QString html() const;

private:
    QString m_title;
    QString m_about;
    QString m_body;
};
