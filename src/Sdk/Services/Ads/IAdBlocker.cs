namespace Corvantis.Ads;

/// <summary>Keeps input from the game while an advert is on the screen.</summary>
public interface IAdBlocker
{
    void Enable();
    void Disable();
}

/// <summary>Uses the blocker of the scene, where there is one.</summary>
public sealed class DefaultAdBlocker : IAdBlocker
{
    public void Enable() => Log.Guard(static () => AdBlocker.Instance?.EnableAdBlocker());
    public void Disable() => Log.Guard(static () => AdBlocker.Instance?.DisableAdBlocker());
}
