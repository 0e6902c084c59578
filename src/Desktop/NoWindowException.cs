using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Thrown when this computer cannot show the game's window.</summary>
sealed class NoWindowException(string message) : Exception(message)
{
    public NoWindowException() : this($"No window can be shown: {SDL_GetError()}") { }
}
