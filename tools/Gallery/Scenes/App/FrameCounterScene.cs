namespace Zorvane.Gallery.Scenes;

/// <summary>The performance overlay for testers: first only the frame rate, then all measurements.</summary>
static class FrameCounterScene
{
    [Demo("debug/frame-counter", Script = """
        wait 4; picture; wait 1; picture detailed; key Escape; wait 1.5; picture lobby
        """)]
    static void Show()
    {
        var counter = Scene.Container.Resolve<PerformanceMonitor>();
        counter.ToggleVisibility();
        RunningGame.OpenClassic();
        Tweens.After(counter, 4, () => counter.IsDetailed = true);
    }
}
