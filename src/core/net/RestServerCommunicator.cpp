/*
 * Awaits the whole exchange before it replaces the shared response.
 */
#include "core/net/RestServerCommunicator.h"

Task RestServerCommunicator::read() { response = std::make_shared<RestResponse>(co_await send()); }
