#pragma once

// How a request to the server, the store or an advertisement ended.
enum class CallBackStatus { Success = 1, Failure = 2, Cancelled = 4 };
