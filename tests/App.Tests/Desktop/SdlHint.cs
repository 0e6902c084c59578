using SDL;
using static SDL.SDL3;

namespace Zorvane.Game.Tests.Desktop;

static class SdlHint
{
    /// <summary>Sets a hint even if an environment variable specifies another value.</summary>
    public static void Override(ReadOnlySpan<byte> name, ReadOnlySpan<byte> value) =>
        SDL_SetHintWithPriority(name, value, SDL_HintPriority.SDL_HINT_OVERRIDE);
}
