using Zorvane.Engine;

namespace Zorvane.Scripts;

public static partial class Look
{
    static Look() => Statics.OnReset(static () => PlaySound = null);

    /// <summary>Plays what controls sound like. They are silent until somebody sets it.</summary>
    public static Action<SoundClip>? PlaySound { get; set; }
}
