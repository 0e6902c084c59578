using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>This computer cannot show a window of the game.</summary>
sealed class NoWindowException() : Exception($"No window can be shown: {SDL_GetError()}");
