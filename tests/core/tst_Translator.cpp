/*
 * Checks how Translator replaces keys in double square brackets with the texts of the current
 * language, in plain strings and in the elements of a node tree, and whether the app's own
 * language files are complete. init() selects trial paths and calls Rebuild() before each test.
 * Tests with small files of their own provide them through PackagedFiles, and those about the real
 * texts switch the paths to "Quillet". The last test covers encrypted language files.
 */
#include "PackagedFiles.h"
#include "core/CoreTypes.h"
#include "core/texts/SecretKey.h"
#include "core/texts/SerializationHelper.h"
#include "core/texts/Translator.h"
#include "platform/data/WholeFile.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "platform/tree/Resources.h"
#include "platform/tree/Templates.h"

#include <QDirIterator>
#include <QRegularExpression>
#include <QTest>

class tst_Translator : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerCoreTypes();
        // Frames now come only from Clock::step(), so a test can look at a text before and after
        // one.
        Clock::stepByHand(true);
    }

    void init()
    {
        Translator::LanguagesPath = "Trial/Languages";
        // The language code takes the place of {0}, so "en" is read from "Trial/en".
        Translator::LanguageDataPath = "Trial/{0}";
        Translator::Rebuild();
    }

    // A key with no entry or an empty one is shown without its brackets. Brackets with nothing or
    // a line break between them aren't a key and stay.
    void translatesKeys_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("translated");
        QTest::newRow("entry") << "[[修繕]]"
                               << "Repair";
        QTest::newRow("no entry") << "[[養護]]"
                                  << "養護";
        QTest::newRow("empty entry") << "[[盤點]]"
                                     << "盤點";
        QTest::newRow("several") << "<b>[[未知]]</b>/[[修繕]]\n"
                                 << "<b>未知</b>/Repair\n";
        // [[a]] becomes "[[b]]", which isn't translated again, while the [[b]] that was already in
        // the text becomes "B".
        QTest::newRow("inserted text stays") << "[[a]][[b]]"
                                             << "[[b]]B";
        QTest::newRow("none") << "修繕"
                              << "修繕";
        QTest::newRow("no key character") << "[[]]"
                                          << "[[]]";
        QTest::newRow("over a line break") << "[[a\nb]]"
                                           << "[[a\nb]]";
        QTest::newRow("empty") << ""
                               << "";
        QTest::newRow("missing") << QString() << "";
    }

    void translatesKeys()
    {
        // Created after the Rebuild() in init() and still found, since the files are read only
        // when a text is first translated.
        const PackagedFiles files({
            {"text/Trial/Languages.json", R"([{"Lang": "en", "Language": "English"}])"},
            {"text/Trial/en.json", R"({"修繕": "Repair", "盤點": "", "a": "[[b]]", "b": "B"})"},
        });
        QFETCH(QString, text);
        const QString translated = Translator::Translate(text);
        QTEST(translated, "translated");
        // Needed besides the comparison, for which a null string equals an empty one.
        QVERIFY(!translated.isNull());
    }

    // Without a list of languages the text stays as it is, brackets included. With a language
    // whose own file is missing, the key is shown without brackets.
    void showsKeysWithoutFiles()
    {
        QCOMPARE(Translator::Translate("[[修繕]]"), "[[修繕]]");
        QCOMPARE(Translator::Lang(), "");

        const PackagedFiles files({{"text/Trial/Languages.json", R"([{"Lang": "xx", "Language": "X"}])"}});
        // The translation above has already looked for languages, so the new list is noticed only
        // after this.
        Translator::Rebuild();
        QCOMPARE(Translator::Translate("[[修繕]]"), "修繕");
        QCOMPARE(Translator::Lang(), "xx");
    }

    void translatesElements()
    {
        Translator::LanguagesPath = "Quillet/Languages";
        Translator::LanguageDataPath = "Quillet/{0}";
        // "own" declares a property, which gives it a type derived from Text that must be
        // translated too. "late" starts inactive, and "typed" holds what a user enters, so its
        // Translator is dropped.
        Templates::provide(
            "Texts", "import QtQuick\nimport Caretaker\n"
                     "Node {\n"
                     "  Node { name: 'shown'; Text { text: '[[登入]]!' } Translator {} }\n"
                     "  Node { name: 'own'; Text { property int size; text: '[[登出]]' } Translator {} }\n"
                     "  Node { name: 'late'; active: false; Text { text: '[[登出]]' } Translator {} }\n"
                     "  Node { name: 'typed'; TextInput { text: '[[登出]]' } Translator {} }\n"
                     "}");
        Node *node = Templates::load("Texts");
        const auto text = [&](const char *name) {
            return node->child(name)->graphics().first()->property("text").toString();
        };
        QCOMPARE(text("shown"), "登入!"); // before the next frame
        // A text set later is translated at the next frame.
        Graphics::setText(node->child("own"), "[[登出]]!");
        Clock::step();
        QCOMPARE(text("shown"), "登入!");
        QCOMPARE(text("own"), "登出!");
        QCOMPARE(text("late"), "[[登出]]");
        QVERIFY(!node->child("typed")->component<Translator>());

        // A change of language reaches a node at once if it has been active before, even when it
        // is inactive now. "late" has never been active and keeps its key until it is activated
        // and a frame has passed.
        node->child("own")->setActive(false);
        Translator::SetLang("en");
        QCOMPARE(text("shown"), "Sign in!");
        QCOMPARE(text("own"), "Sign out!");
        QCOMPARE(text("late"), "[[登出]]");
        node->child("late")->setActive(true);
        Clock::step();
        QCOMPARE(text("late"), "Sign out");
        QCOMPARE(text("typed"), "[[登出]]");

        // An empty language is ignored, and English stays.
        Translator::SetLang("");
        QCOMPARE(Translator::Lang(), "en");
        Translator::SetLang("zhtw");
        QCOMPARE(text("shown"), "登入!");
        node->destroyNow();
    }

    // Chinese keys are their own text in Chinese, and English ones in English.
    void knowsEveryLanguage()
    {
        // A file without content gives an empty map, so all its keys are listed as missing instead
        // of ending the test.
        const auto textsOf = [](const QString &file) {
            return SerializationHelper::Load<TextMap<QString>>(Resources::Load<QString>(file))
                .value_or(TextMap<QString>());
        };
        // Finds keys with at least one character outside ASCII: [[登入]] matches, [[a]] doesn't.
        // Quotes and line breaks end the search within a key.
        const QRegularExpression pattern("\\[\\[([^\\]\"\n]*[^\\x00-\\x7f][^\\]\"\n]*)\\]\\]");
        QMap<QString, QString> chinese; // keys, each with a file that uses it
        for (const QString folder : {"/../../src", "/../../resources/templates"}) {
            QDirIterator files(QCoreApplication::applicationDirPath() + folder, {"*.cpp", "*.h", "*.qml"},
                               QDir::Files, QDirIterator::Subdirectories);
            // A wrong path would otherwise let the test pass without having read any source.
            QVERIFY(files.hasNext());
            while (files.hasNext()) {
                const QString text = QString::fromUtf8(WholeFile::read(files.next()).value());
                for (auto it = pattern.globalMatch(text); it.hasNext();)
                    chinese.insert(it.next().captured(1), files.fileName());
            }
        }
        // Each key is paired with the file it comes from, which the message about a missing text
        // then names.
        const auto keysOf = [&](const QString &file) {
            QMap<QString, QString> keys;
            for (const auto &[key, text] : textsOf(file))
                keys.insert(key, file);
            return keys;
        };

        Translator::LanguagesPath = "Quillet/Languages";
        Translator::Rebuild();
        QVERIFY(Translator::Languages().size() >= 2);
        QStringList missing;
        for (const Metadata &language : Translator::Languages()) {
            const QString code = language.Lang;
            const auto check = [&](const QString &file, const QMap<QString, QString> &keys) {
                const auto texts = textsOf(file);
                for (const auto &[key, user] : keys.asKeyValueRange()) {
                    if (!texts.contains(key))
                        missing << file + ".json: " + key + " (" + user + ')';
                }
            };
            // A key without an entry is shown as itself, so zhtw may lack the Chinese keys used in
            // the sources, and English those that only zhtw lists. Any other language must have
            // both.
            if (code != "zhtw")
                check("Quillet/" + code, chinese);
            if (code != "en")
                check("Quillet/" + code, keysOf("Quillet/zhtw"));
            if (code != "zhtw" &&
                code != "en") // these also include keys that the app composes, such as "1月"
                check("Quillet/" + code, keysOf("Quillet/en"));

            // The 3D view has files of its own.
            const auto words = keysOf(code == "zhtw" ? "Streaming/zhtw/Words" : "Streaming/en/Words");
            QVERIFY(!words.isEmpty());
            check("Streaming/" + code + "/Words", words);
            check("Streaming/Language", {{code, "the 3D view"}});
            if (Resources::Load<QString>("Streaming/" + code + "/Revit").isEmpty())
                missing << "revit/labels-" + code + ".tsv";
        }
        // Gaps are collected over all languages and reported together, one per line.
        QVERIFY2(missing.isEmpty(), qPrintable(missing.join('\n')));
    }

    // The app's font draws Chinese punctuation and curly quotation marks as wide as a Chinese character.
    void englishHasItsOwnPunctuation()
    {
        // Covers curly quotation marks, Chinese punctuation and full-width forms.
        const QRegularExpression wide("[\\x{2018}-\\x{201f}\\x{3000}-\\x{303f}\\x{ff00}-\\x{ffef}]");
        for (const char *file : {"Quillet/en", "Streaming/en/Words"}) {
            const auto texts = SerializationHelper::Load<TextMap<QString>>(Resources::Load<QString>(file));
            QVERIFY(texts && !texts->isEmpty());
            for (const auto &[key, text] : *texts)
                QVERIFY2(!text.contains(wide), qPrintable(text));
        }

        Translator::LanguagesPath = "Quillet/Languages";
        Translator::LanguageDataPath = "Quillet/{0}";
        Translator::SetLang("en");
        // Punctuation can be a key too, so each language sets its own spaces: [[:]] becomes ": "
        // in English and [[(]] becomes " (". The last bracket is plain text in both.
        QCOMPARE(Translator::Translate("[[正常]][[:]]3, [[耗材]][[(]]B)"), "Normal: 3, Supplies (B)");
        Translator::SetLang("zhtw");
        QCOMPARE(Translator::Translate("[[正常]][[:]]3, [[耗材]][[(]]B)"), "正常:3, 耗材(B)");
    }

    void readsProtectedFiles()
    {
        // Must exist before Instance() is called, which takes the key from it.
        const PackagedFiles key({{"text/Quillet/SecretKey.json", R"({"Key": "key"})"}});
        const SecretKey &secret = SecretKey::Instance();
        const TextMap<QString> entries{{"修繕", "Repair"}};
        const QString inner = SerializationHelper::SerializeMethod(entries);
        // `openssl enc -aes-256-cbc` gives the same result for the Base64 text of the JSON, with the SHA-256
        // and MD5 digests of "key" as key and IV.
        const QString text = SerializationHelper::EncryptToBase64_Aes(inner, secret.AesKey(), secret.AesIV());
        QCOMPARE(text, "/ubAi86uSsKJQcDzl6aBigHH7rK+xFE4JrdT4rpkRq0=");
        // Load() is given the encrypted text directly and has to decrypt it before it reads the
        // JSON.
        const auto read = SerializationHelper::Load<TextMap<QString>>(text);
        QVERIFY(read);
        QCOMPARE(read->value("修繕"), "Repair");

        // An empty text gives no value, but one that is neither JSON nor encrypted throws.
        QVERIFY(!SerializationHelper::Load<TextMap<QString>>(""));
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, SerializationHelper::Load<TextMap<QString>>("neither"));
        // AES-256 in CBC mode needs a key of 32 bytes and an IV of 16. Here the IV serves as key,
        // and below the key as IV; with such a wrong length the text comes back unchanged.
        QCOMPARE(SerializationHelper::EncryptToBase64_Aes("x", secret.AesIV(), secret.AesIV()), "x");
        QCOMPARE(SerializationHelper::DecryptStringFromBase64_Aes("x", secret.AesKey(), secret.AesKey()),
                 "x");
    }
};

QTEST_MAIN(tst_Translator)
#include "tst_Translator.moc"
