using System.Diagnostics.CodeAnalysis;

namespace Zorvane.Engine;

/// <summary>The one way to ask whether an object is still there, and to end it. Everything here accepts null.</summary>
public static class Life
{
    /// <summary>
    /// False for null and for destroyed objects, also when they are held through an interface. A rectangle lives as long as its object.
    /// </summary>
    public static bool Alive<T>([NotNullWhen(true)] this T? x) where T : class => x switch
    {
        EngineObject o => !o.IsDestroyed,
        Rectangle r => !r.Object.IsDestroyed,
        _ => x is not null,
    };

    /// <summary>Ends an object at the end of this frame, or after some seconds of game time. From then on it is not alive.</summary>
    public static void Destroy(this EngineObject? x, float afterSeconds = 0)
    {
        if (!x.Alive()) return;
        if (afterSeconds > 0) Removal.Schedule(x, afterSeconds);
        else Removal.Doom(x);
    }

    /// <summary>Ends an object and runs its last hooks inside the call.</summary>
    public static void DestroyNow(this EngineObject? x)
    {
        if (x is null || (x.IsDestroyed && !Removal.IsWaiting(x))) return;
        Removal.Doom(x);
        Removal.Finish(x);
    }
}
