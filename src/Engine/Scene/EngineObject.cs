namespace Zorvane.Engine;

/// <summary>Anything with a life of its own: scene objects, components and assets.</summary>
public abstract class EngineObject
{
    static int lastId;

    public virtual string Name { get; set; } = "";

    /// <summary>Unique and stable for the whole run.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    /// <summary>True from the call that destroys the object on; ask <see cref="Life.Alive{T}"/> instead.</summary>
    public bool IsDestroyed { get; internal set; }

    public override string ToString() => $"{Name} ({GetType().Name})";
}
