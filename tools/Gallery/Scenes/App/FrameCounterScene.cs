namespace Zorvane.Gallery.Scenes;

/// <summary>The performance display for testers: frames per second, and all other measurements.</summary>
static class FrameCounterScene
{
    [Demo("debug/frame-counter", Script = "wait 4; picture; wait 1; picture detailed; key Escape; wait 1.5; picture lobby")]
    static void Show()
    {
        var counter = Scene.Container.Resolve<PerformanceMonitor>();
        counter.ToggleVisibility();
        RunningGame.OpenClassic();
        Tweens.After(counter, 4, () => counter.IsDetailed = true);
    }
}
