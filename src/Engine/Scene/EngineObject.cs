namespace Zorvane.Engine;

/// <summary>Base class of everything that can be destroyed: scene objects, components and assets.</summary>
public abstract class EngineObject
{
    static int lastId;

    public virtual string Name { get; set; } = "";

    /// <summary>Unique within this run of the program.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    /// <summary>Whether the object is destroyed. Use <see cref="ObjectLifetime.Alive{T}"/> to check this.</summary>
    public bool IsDestroyed { get; internal set; }

    public override string ToString() => $"{Name} ({GetType().Name})";
}
