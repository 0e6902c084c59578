namespace Zorvane.Engine;

/// <summary>A call that a clip makes at a certain time.</summary>
abstract class ClipCall(float at)
{
    public float At => at;
    public abstract Type Receiver { get; }
    /// <summary>
    /// Makes the call. Returns false if neither the object nor an ancestor has the receiving component.
    /// </summary>
    public abstract bool Make(SceneObject from);
}

sealed class ClipCall<T>(float at, Action<T> call) : ClipCall(at) where T : Component
{
    public override Type Receiver => typeof(T);

    public override bool Make(SceneObject from)
    {
        if (from.GetInParents<T>() is not { } receiver) return false;
        call(receiver);
        return true;
    }
}
