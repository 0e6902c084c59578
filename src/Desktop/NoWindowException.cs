using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Thrown when this computer cannot show the game's window.</summary>
sealed class NoWindowException(string message) : Exception(message)
{
    public NoWindowException() : this($"Failed to open a window: {SDL_GetError()}") { }
}
