namespace Zorvane.Engine;

/// <summary>
/// Data that is shared by reference, such as configurations, sounds, sprites and clips. Copies of a template use the
/// same assets.
/// </summary>
public abstract class Asset : EngineObject
{
    /// <summary>
    /// Called once, before <see cref="Resources.Load{T}"/> or <see cref="Bundle.Load{T}"/> first returns the asset.
    /// </summary>
    public virtual void OnLoaded() { }

    /// <summary>Frees the asset's unmanaged memory.</summary>
    protected internal virtual void Release() { }

    internal override void MarkDestroyed()
    {
        IsDestroyed = true;
        Drawing.RequestFullRedraw();   // graphics that show the asset must be redrawn
    }

    internal override void CompleteDestruction() => Log.Guard(Release);
}
