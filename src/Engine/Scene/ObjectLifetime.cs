using System.Diagnostics.CodeAnalysis;

namespace Zorvane.Engine;

/// <summary>Checks whether objects are alive, and destroys them. All methods accept null.</summary>
public static class ObjectLifetime
{
    /// <summary>
    /// Returns false if the object is null or destroyed. Also works for references of an interface type. A rectangle is
    /// alive as long as its object is.
    /// </summary>
    public static bool Alive<T>([NotNullWhen(true)] this T? x) where T : class => x switch
    {
        EngineObject o => !o.IsDestroyed,
        Rectangle r => !r.Object.IsDestroyed,
        _ => x is not null,
    };

    /// <summary>
    /// Destroys an object, optionally after a delay in game time. From then on it counts as destroyed, but its last
    /// hooks run at the end of the frame.
    /// </summary>
    public static void Destroy(this EngineObject? x, float afterSeconds = 0)
    {
        if (!x.Alive()) return;
        if (afterSeconds > 0) DestructionQueue.Schedule(x, afterSeconds);
        else DestructionQueue.Enqueue(x);
    }

    /// <summary>Destroys an object and runs its last hooks immediately.</summary>
    public static void DestroyNow(this EngineObject? x)
    {
        if (x is null) return;

        var isFinished = x.IsDestroyed && !DestructionQueue.IsPending(x);
        if (isFinished) return;

        DestructionQueue.Enqueue(x);
        DestructionQueue.Finish(x);
    }
}
