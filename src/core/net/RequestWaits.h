#pragma once

#include "core/net/DownloadManager.h"

namespace Tovrin::Utility {

// For a request that is under way. It goes on when the time of the settings is over. None ends at once.
Task WaitWWW(HttpReplyPtr request);
Task WaitWWW_Sendfile(HttpReplyPtr request);

// Sends a request, which gives up after the time of the settings, and logs why it failed.
TaskOf<HttpReplyPtr> WaitWWW(HttpRequest request);
TaskOf<HttpReplyPtr> WaitWWW_Sendfile(HttpRequest request);

Task WaitDownloadManager(DownloadManager::Ptr download);

} // namespace Tovrin::Utility
