import QtQuick
import QtWebEngine
import Caretaker

Node {
    name: "WebView"
    Canvas { sortingOrder: 550 }
    PageInput { id: input; page: page }
    WebView { id: view; page: page; input: input; closeButton: close }
    Rectangle { color: Theme.primaryDark }

    Node {
        name: "Safe"
        SafeArea {}

        Node {
            name: "Close"
            anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0,1"
            Hippo { width: 72; height: 48 }
            Dinosaur { fontSize: 15 }
            Button { id: close }
            Item {}
            Label {
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
                font.bold: true
                color: "white"
                text: "Close"
            }
        }
        Node {
            name: "Silence"
            active: view.silent
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            Hippo { left: 72; right: 48; height: 48 }
            Dinosaur { maxSize: 15 }
            Translator {}
            Label {
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
                wrapMode: Text.Wrap
                fontSizeMode: Text.Fit
                font.bold: true
                color: "white"
                text: "[[伺服器沒有回應]]"
            }
        }
        Node {
            name: "Spinner"
            active: view.loading || view.profile.pendingDownloads > 0
            anchorMin: "1,1"; anchorMax: "1,1"
            Hippo { width: 22; height: 22; posX: -24; posY: -24 }
            RotateLoopHelper {}
            Picture { path: "_svg/New_資產設備" }
        }
        Node {
            name: "Page"
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { top: 48 }
            NativeInput {}
            WebEngineView {
                id: page
                property string requested // the address that the page has requested last
                // The engine opens calendars of a page without regard to the scale of the canvas. The page is therefore
                // as large as it is in the window, and everything that belongs to it is enlarged instead.
                transformOrigin: Item.TopLeft
                scale: 1 / view.stageScale
                width: parent.width * view.stageScale
                height: (parent.height - input.covered) * view.stageScale
                zoomFactor: view.zoom * view.stageScale
                profile: view.profile
                // Without this, onNavigationRequested isn't called for addresses with the app's own scheme.
                settings.unknownUrlSchemePolicy: WebEngineSettings.AllowAllUnknownUrlSchemes
                settings.errorPageEnabled: false // a failed request keeps the page and its text
                // After the process of a page has ended, the engine forgets the scripts of the view or those of the
                // profile in some of the next pages. Where it runs both, the second run fails, because the names exist.
                // If several processes end at the same time, it may run neither, and nothing protects the texts there.
                Component.onCompleted: [userScripts, view.profile.userScripts].forEach(scripts => scripts.collection = [{
                    name: "fields",
                    injectionPoint: WebEngineScript.DocumentCreation,
                    worldId: WebEngineScript.ApplicationWorld,
                    sourceUrl: "qrc:/scripts/fields.js"
                }, {
                    name: "frames",
                    injectionPoint: WebEngineScript.DocumentCreation,
                    worldId: WebEngineScript.ApplicationWorld,
                    runOnSubframes: true, // the engine ignores `runsOnSubFrames` here
                    sourceCode: "frameElement && top.findFrame({ target: frameElement })"
                }, {
                    // Large photos aren't shrunk to the width of an enlarged page.
                    name: "photo",
                    injectionPoint: WebEngineScript.DocumentReady,
                    worldId: WebEngineScript.ApplicationWorld,
                    sourceCode: `
                        if (document.contentType.startsWith('image/'))
                            document.images[0].style.cssText += '; max-width: 100%; height: auto'`
                }])
                onNavigationRequested: request => {
                    if (!view.mayOpen(request.url))
                        request.reject()
                    else if (request.isMainFrame) {
                        requested = request.url.toString()
                        view.tellRequested()
                    }
                }
                // Elsewhere, the menu offers to reload or leave the page, also if it has text.
                onContextMenuRequested: request => request.accepted = !request.isContentEditable && !request.selectedText
                // Without a response, the engine would ask the user, and after a wrong login for ever.
                onAuthenticationDialogRequested: request => {
                    if (request.type !== AuthenticationDialogRequest.AuthenticationTypeProxy)
                        return
                    request.accepted = true
                    const [user, password] = view.proxyLogin(request.url)
                    user ? request.dialogAccept(user, password) : request.dialogReject()
                }
                // The engine also shows tooltips of what a dialog covers. They would take the next click. Requests to hide one
                // must get through.
                onTooltipRequested: request =>
                    request.accepted = request.type === TooltipRequest.Show && view.isCovered(request.x, request.y)
                onNewWindowRequested: request => {
                    const target = view.pageForLink()
                    if (target)
                        request.openIn(target)
                }
                onWindowCloseRequested: view.tellClosed()
                onRenderProcessTerminated: view.tellCrashed()
                onJavaScriptDialogRequested: request => {
                    request.accepted = true
                    view.tellDialog(request)
                }
                onFileDialogRequested: request => request.accepted = view.tellFiles(request)
                // The edited field stays visible above the on-screen keyboard.
                onHeightChanged: runJavaScript(
                    "addEventListener('resize', () => document.activeElement?.scrollIntoViewIfNeeded(), { once: true })")
                onLoadingChanged: load => view.tellLoading(load.status, load.url, load.errorDomain, load.errorCode, load.errorString)
                onLoadProgressChanged: view.tellProgress()
                // The pages' own messages mean nothing to the view, and stay out of the app's log. Those of the app's
                // script are sent by `tell` in "fields.js".
                onJavaScriptConsoleMessage: (level, message, line, source) => {
                    if (!source.startsWith("userscript:") || level !== WebEngineView.InfoMessageLevel)
                        return
                    const [event, ...values] = JSON.parse(message)
                    const listeners = {
                        visible: () => view.tellPainted(...values),
                        text: () => view.tellText(...values),
                        edited: () => input.tellInputMode(...values),
                        list: () => view.tellList(...values)
                    }
                    listeners[event]()
                }

                Connections {
                    target: view.profile
                    // Reading `file.view` would crash if the user has closed that page.
                    function onDownloadRequested(file) {
                        if (file.url.toString() === page.requested)
                            view.endIfEmpty()
                    }
                    function onDownloadFinished(file) {
                        view.tellDownloaded(file.downloadDirectory + "/" + file.downloadFileName, file.mimeType,
                                            file.state === WebEngineDownloadRequest.DownloadCompleted)
                    }
                }
                Connections {
                    target: view
                    function onEvaluating(script) {
                        page.runJavaScript(script, result => view.tellResult(JSON.stringify(result) ?? "null"))
                    }
                    function onFindingText() {
                        page.runJavaScript("hasUnsentText()", WebEngineScript.ApplicationWorld,
                                           found => view.tellText(found === true))
                    }
                    function onChoosing(entry) {
                        page.runJavaScript("choose(" + entry + ")", WebEngineScript.ApplicationWorld)
                    }
                }
                Connections {
                    target: input
                    function onLeavingField() {
                        page.runJavaScript("leaveField()", WebEngineScript.ApplicationWorld)
                    }
                }
            }
        }
    }
}
