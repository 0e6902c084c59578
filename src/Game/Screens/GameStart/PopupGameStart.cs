using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Briefly shows the goal of a new game. When the popup closes, the goal flies to its place on the game screen.
/// </summary>
public abstract partial class PopupGameStart : BackwardScreen<PopupGameStartIntent>
{
    /// <summary>Seconds until the popup closes automatically.</summary>
    public float closePopupAfter = 1.5f;
    /// <summary>The popup for games whose goals match none of the variants.</summary>
    public PopupGameStart? classicPopupGameStart;
    public PopupGameStart[] screenVariants = [];
    public UIState<SpecialLevelConfig.StyleVariant>? specialStyleState;

    /// <summary>The type of the win condition that this variant announces.</summary>
    public virtual Type? GetWinProcessorType() => null;

    /// <summary>Starts the goal's flight to the game screen.</summary>
    protected abstract void TriggerPostPopupAnimation();

    /// <summary>Empty, because the popup is not logged to analytics.</summary>
    public override string ScreenName() => "";

    public override SceneObject? ScreenTemplateOverride(PopupGameStartIntent? intent)
    {
        if (intent is null || screenVariants.Length == 0) return base.ScreenTemplateOverride(intent);

        var variants =
            from rule in intent.WinProcessors
            from variant in screenVariants
            where variant.GetWinProcessorType()?.IsInstanceOfType(rule) == true
            select variant;
        return (variants.FirstOrDefault() ?? classicPopupGameStart)?.Object;
    }

    public override void OnScreenLoaded() => specialStyleState?.SetState(Intent!.StyleVariant);

    /// <summary>
    /// Starts the timer that closes the popup. The timer stops if a full screen covers the popup, and is restarted here
    /// afterwards.
    /// </summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Run(CloseAfterDelay());
    }

    public override void OnClose()
    {
        base.OnClose();
        TriggerPostPopupAnimation();
    }

    /// <summary>Makes a number shrink and fly to its goal on the game screen.</summary>
    protected static void Send(BaseFlyItem number, BaseFlyTarget goal, Action open)
    {
        number.StartFlyAnimation(goal, open, 0);
        Tweens.Scale(number.Rectangle, Look.Medium / Look.Huge, number.animationDuration);
    }

    IEnumerator CloseAfterDelay()
    {
        yield return Wait.Seconds(closePopupAfter);
        yield return Wait.Until(() => this.IsActive());   // another popup may cover this one
        OnBackButton();
    }
}
