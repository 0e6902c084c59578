namespace Corvantis.Ads;

/// <summary>Blocks input to the game while it waits for an ad to load or to end.</summary>
public interface IAdBlocker
{
    void Enable();
    void Disable();
}

/// <summary>Uses the scene's <see cref="AdBlocker"/>, if there is one.</summary>
public sealed class DefaultAdBlocker : IAdBlocker
{
    public void Enable() => Log.Guard(static () => AdBlocker.Instance?.EnableAdBlocker());
    public void Disable() => Log.Guard(static () => AdBlocker.Instance?.DisableAdBlocker());
}
