namespace Zorvane.Engine;

/// <summary>Base class of everything that can be destroyed: scene objects, components and assets.</summary>
public abstract class EngineObject
{
    static int lastId;

    public virtual string Name { get; set; } = "";

    /// <summary>A number that is unique within this run of the program.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    /// <summary>
    /// Whether the object has been destroyed. Use <see cref="ObjectLifetime.Alive{T}"/> instead, which also accepts
    /// null.
    /// </summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>Makes the object count as destroyed, although its last hooks have not run yet.</summary>
    internal abstract void MarkDestroyed();

    /// <summary>Runs the last hooks and releases everything that the object holds.</summary>
    internal abstract void CompleteDestruction();

    public override string ToString() => $"{Name} ({GetType().Name})";
}
