#include "core/net/RestServerCommunicator.h"

Task RestServerCommunicator::read()
{
    const auto result = std::make_shared<RestResponse>();
    co_await send(result.get());
    response = result;
}
