using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>This computer cannot show a window of the game.</summary>
sealed class NoWindowException(string message) : Exception(message)
{
    public NoWindowException() : this($"No window can be shown: {SDL_GetError()}") { }
}
