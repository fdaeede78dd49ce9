#pragma once

// Base of the model server's records.
struct J_ServerResponseBase_V2 {};
