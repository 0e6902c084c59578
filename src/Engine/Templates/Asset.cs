namespace Zorvane.Engine;

/// <summary>Data with an identity, shared by reference: configurations, sounds, sprites, fonts.</summary>
public abstract class Asset : EngineObject
{
    /// <summary>Once, before the asset is handed out for the first time.</summary>
    public virtual void OnLoaded() { }

    /// <summary>Gives back what the asset holds outside managed memory.</summary>
    protected internal virtual void Release() { }
}
