#pragma once

// Newer content from a server, taken while the game starts.
namespace HotUpdate {
// How many were taken since this build was installed.
int installed();
}  // namespace HotUpdate
