using Zorvane.Engine;

namespace Corvantis.UI;

// Screens that nobody sees rest, from the end of the covering screen's opening until it goes.
public partial class NavigationScreen
{
    async Task OpenAndCover(UIScreenWithoutIntent screen, bool animated)
    {
        var index = navigationStack.Count - 1;
        await (animated ? screen.StartOpenAnimation() : screen.SkipOpenAnimation());
        if (DisableHiddenScreens && !screen.Transparent && index < navigationStack.Count && navigationStack[index] == screen)
            SetHiddenScreensEnabled(false, index - 1);
    }

    /// <summary>Down to the first screen that is not transparent, it included.</summary>
    void SetHiddenScreensEnabled(bool enabled, int startIndex)
    {
        for (var i = startIndex; i >= 0; i--)
        {
            var screen = navigationStack[i];
            if (!enabled && FinishAnimationsOnDisabledScreens)
            {
                screen.FinishAnimationsTriggered = true;
                Log.Guard(() => FinishAnimations(screen));
            }
            screen.Object.SetActive(enabled);
            if (!screen.Transparent) return;
        }
    }

    /// <summary>Runs everything that ends to its end.</summary>
    static void FinishAnimations(UIScreenWithoutIntent screen)
    {
        foreach (var animator in screen.GetAllInChildren<Animator>())
            if (animator.IsActiveAndEnabled && animator.Current is { Loop: false, NormalizedTime: < 1 } state) animator.Advance(state.Length * (1 - state.NormalizedTime));
        foreach (var player in screen.GetAllInChildren<ClipPlayer>())
        {
            foreach (var state in player.States)
                if (state.Enabled && state.Clip.Length > 0) state.NormalizedTime = 1;
            player.Sample();
        }
    }
}
