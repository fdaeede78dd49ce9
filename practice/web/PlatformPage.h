#pragma once

#include <QList>
#include <QStringList>

// Builds a page of the company's web platform from top to bottom. All arguments are plain text.
class PlatformPage {
public:
    struct Button { // the value that it sends, and its text
        QString name;
        QString value;
        QString text;
    };

    PlatformPage(QString title, QString about) : m_title(std::move(title)), m_about(std::move(about)) {}

    PlatformPage &part(const QString &heading);
    PlatformPage &row(const QString &label, const QString &value, const QString &colour = {});
    PlatformPage &link(const QString &label, const QString &value, const QString &address);
    PlatformPage &hint(const QString &text);
    PlatformPage &photos(const QStringList &addresses); // each opens a window of its own
    // A form that is sent to the same address. With a label it has a field "note".
    PlatformPage &form(const QList<Button> &buttons, const QString &noteLabel = {});

    // A form with a list, in which entries of the same group are together.
    struct Entry {
        QString value;
        QString text;
        QString group;
        bool isDisabled = false;
    };
    PlatformPage &choice(const QString &label, const QString &name, const QList<Entry> &entries,
                         const QString &button);

    QString html() const;

private:
    QString m_title;
    QString m_about;
    QString m_body;
};
