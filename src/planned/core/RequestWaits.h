#pragma once

#include "core/net/DownloadManager.h"

namespace Tovrin::Utility {

// Waits for a running request, at most for the timeout in the settings. The request then continues. Returns
// immediately if it is null.
Task WaitWWW(HttpReplyPtr request);
Task WaitWWW_Sendfile(HttpReplyPtr request);

// Sends a request with the timeout in the settings, and logs failures.
TaskOf<HttpReplyPtr> WaitWWW(HttpRequest request);
TaskOf<HttpReplyPtr> WaitWWW_Sendfile(HttpRequest request);

Task WaitDownloadManager(DownloadManager::Ptr download);

} // namespace Tovrin::Utility
