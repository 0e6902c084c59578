/// <summary>
/// Base class for components that adapt the UI to the screen, in the first frame and when <see cref="ScreenManager"/>
/// reports a change.
/// </summary>
public abstract class ScreenAdapter : Component
{
    ScreenManager? screen;

    protected override void OnFirstFrame()
    {
        screen = ScreenManager.Instance;
        if (screen is not null) screen.ScreenChanged += Adapt;
        Adapt();
    }

    protected override void OnDestroyed()
    {
        if (screen is not null) screen.ScreenChanged -= Adapt;
    }

    protected abstract void Adapt();
}
