using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>Names the goal of a new game for a moment; as it closes, the goal flies to its place on the game screen.</summary>
public abstract partial class PopupGameStart : BackwardScreen<PopupGameStartIntent>
{
    /// <summary>In seconds.</summary>
    public float closePopupAfter = 1.5f;
    /// <summary>Serves games that no variant suits.</summary>
    public PopupGameStart? classicPopupGameStart;
    public PopupGameStart[] screenVariants = [];
    public UIState<SpecialLevelConfig.StyleVariant>? specialStyleState;

    /// <summary>The rule for winning that the variant tells of.</summary>
    public virtual Type? GetWinProcessorType() => null;

    /// <summary>Sends the goal to the game screen.</summary>
    protected abstract void TriggerPostPopupAnimation();

    /// <summary>Opening it is not reported.</summary>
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

    /// <summary>Also after a page has covered it, whose clock stands still meanwhile.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Run(CloseAfterAWhile());
    }

    public override void OnClose()
    {
        base.OnClose();
        TriggerPostPopupAnimation();
    }

    /// <summary>Sends a number to its goal, where numbers are smaller.</summary>
    protected static void Send(BaseFlyItem number, BaseFlyTarget goal, Action open)
    {
        number.StartFlyAnimation(goal, open, 0);
        Tweens.Scale(number.Rectangle, Look.Medium / Look.Huge, number.animationDuration);
    }

    IEnumerator CloseAfterAWhile()
    {
        yield return Wait.Seconds(closePopupAfter);
        yield return Wait.Until(() => this.IsActive());   // another popup may lie on it
        OnBackButton();
    }
}
