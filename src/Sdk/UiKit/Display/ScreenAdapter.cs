/// <summary>Adapts its object to the screen, at first and whenever that changes.</summary>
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
