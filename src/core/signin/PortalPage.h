#pragma once

#include "platform/time/Task.h"

#include <QMap>
#include <QString>

class WebView;

// What happens while a page of the company is open. Without these functions, the view closes after an error,
// and without a question.
struct PageListeners {
    // The view was closed after a page was visible. `isPending` is true if the server hasn't responded yet to
    // what the user has sent.
    std::function<void(bool isPending)> OnClosed = {};
    // A page can't be loaded, or has lost the user's text. The view stays open if it shows another one.
    std::function<void(const QString &why)> OnFailed = {};
    std::function<void()> OnUnsent = {}; // the user closes a page with text that they have typed
};

// The web page above the app: the portal's sign-in page, which returns a code, or any other page of the
// company. Its links may open further pages above it.
class PortalPage {
public:
    static void ShowLoginPage();
    // Shows the sign-in page until the user closes it or the portal returns a code. False if the last page
    // couldn't be loaded.
    static TaskOf<bool> AskForCode();
    static inline QString OauthCode = ""; // the last code from the portal, until it is exchanged for a token

    // Opens a web page. With `WebLogin` the portal's main page is loaded first, so that the user is signed
    // in.
    static void OpenURL(const QString &URL, bool WebLogin, PageListeners listeners = {});
    static void EndWebView();
    static void ClosePage();  // returns to the page below it, or ends the web view
    static void StayOnPage(); // the user has decided not to close it, and goes on in the same field
    static inline bool WebViewActive = false; // true until the view is closed or the portal has responded
    static inline QString LastURL = "";
    static inline const QString invalidCertificate = "[[伺服器憑證無效]]"; // a reason for OnFailed
    static inline const QString crashed = "[[此裝置無法顯示這個網頁]]";    // a reason for OnFailed
    static inline const QString unrestorable = "[[無法復原已填寫的內容]]"; // a reason for OnFailed
    static inline bool hasCrashed = false; // this device couldn't show the page of the last sign-in

    // Looks for text that the user has typed into the open pages and not sent, and then calls `Then`.
    static void FindText(const std::function<void()> &Then);
    static inline bool HasText = false; // the result

private:
    static void OnWebMessage(const QMap<QString, QString> &arguments);
    static void OnWebPageShown(const QString &URL);
    static void OnWebPageFinished(int status, const QString &URL);
    static void OnWebPageError(int code, const QString &message);
    static void OnWebShouldClose();
    static void OnWebPageOpened(WebView *page);
    static void OnWebKeyCode(int key);
    static Task WaitAndLoad();
    static Task LoadUnfinished();
};
