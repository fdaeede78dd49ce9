#pragma once

#include "platform/time/Task.h"

#include <QMap>
#include <QString>

// The web page above the app: the portal's sign-in page, which returns a code, or any other page of the
// company.
class PortalPage {
public:
    static void ShowLoginPage();
    static inline QString OauthCode = ""; // the last code from the portal, until it is exchanged for a token

    // Opens a web page. With `WebLogin` the portal's main page is loaded first, so that the user is signed
    // in. `OnClosed` is called when the view is closed after a page was visible, `OnFailed` if a page can't
    // be loaded, which closes the view.
    static void OpenURL(const QString &URL, bool WebLogin, std::function<void()> OnClosed = {},
                        std::function<void()> OnFailed = {});
    static void EndWebView();
    static inline bool WebViewActive = false; // true until the view is closed or the portal has responded
    static inline QString LastURL = "";

    // True if the last page or service of a sign-in responded. If the sign-in failed anyway, the user must
    // sign in again, and empty lists mean missing rights.
    static inline bool Answered = false;

private:
    static void OnWebMessage(const QMap<QString, QString> &arguments);
    static void OnWebPageFinished(int status, const QString &URL);
    static void OnWebPageError(int code, const QString &message);
    static void OnWebShouldClose();
    static void OnWebKeyCode(int key);
    static Task WaitAndLoad();
};
