/*
 * Builds the button with its padlock and hint, and switches them through two state tables, one for
 * the button and one for the hint. The controller on the same object calls SetState and listens to
 * the click callback. The view decides for itself only whether a click also shows the hint, using
 * the lock flag that the last SetState call left behind.
 */
using System.Collections;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The bonus levels button. While the levels are locked, clicking it shows a tooltip that explains how to unlock them.
/// </summary>
public sealed class BonusButtonView : Component, IBonusButtonView
{
    public UIState<BonusButtonState> bonusButtonState = [];
    public UIStateBool tooltipState = [];
    /// <summary>How long the tooltip is shown, in seconds.</summary>
    public float tooltipTimeDisplayed = 3;

    bool isLocked;
    Routine? hideRoutine;

    public event Action? OnBonusButtonClickCallback;

    public static SceneObject Build()
    {
        var place = Box("BonusLevels")
            .Size(96, 96 + ButtonStyle.Lip)
            .Add(out BonusButtonView view)
            .Add(out BonusLevelButtonController controller)
            .Add(out TutorialTarget target);
        controller.isNewNavigationButton = true;
        target.key = BonusLevelsJobsProvider.FtueKey;

        var button = RoundButton(Icons.Star, "OpenBonusLevels")
            .Fill()
            .OnClick(view, static v => v.OnBonusButtonClick())
            .Hidden();
        var padlock = Token(Icons.Lock, size: 52).Pin(Align.BottomRight, -12, -6).Hidden();
        // Locked lists the button as well as the padlock, because a locked button must stay
        // visible and clickable to show its hint.
        view.bonusButtonState = new()
        {
            { BonusButtonState.Off },
            { BonusButtonState.Active, button },
            { BonusButtonState.Locked, button, padlock },
        };

        var hint = BuildHint();
        view.tooltipState = new() { { Bool.False }, { Bool.True, hint } };

        return place.With(button, padlock, hint, BonusLevelsTooltip.Build());
    }

    /// <summary>Builds the tooltip that explains how to unlock the levels.</summary>
    static SceneObject BuildHint()
    {
        var text = Paragraph("")
            .Width(500)
            .Term("Bonus/Locked")
            .Add(out TextParameters parameters)
            .Add(out TextProviderOfJourneyLevelToUnlockBonusLevels level);
        // The provider writes the unlock level into these parameters on its first frame, so the
        // link must be made while building.
        level.text = parameters;

        var hint = Tooltip(above: false).AsColumn(around: 30).Width(560).Pin(Align.TopLeft, 0, 130).WithFadeIn();
        hint.FindChildRecursively("Tail")!.Pin(Align.TopLeft, 18, 2);
        return hint.With(text).Hidden();
    }

    public void SetState(BonusButtonState state)
    {
        isLocked = state == BonusButtonState.Locked;
        bonusButtonState.SetState(state);
        // Closes a hint that is still open when the levels unlock. A refresh that stays in Locked
        // leaves the hint and its timer alone.
        if (!isLocked) tooltipState.SetState(false);
    }

    public void OnBonusButtonClick()
    {
        if (isLocked) ShowTooltip();
        // Raised in the locked state too, because the controller logs those clicks.
        OnBonusButtonClickCallback?.Invoke();
    }

    protected override void OnDisabled() => tooltipState.SetState(false);

    /// <summary>Shows the tooltip, restarting its timer if it is already visible.</summary>
    void ShowTooltip()
    {
        tooltipState.SetState(true);
        // Without this, a second click after 2 of the 3 seconds would have its hint hidden 1
        // second later by the first timer.
        Stop(hideRoutine);
        hideRoutine = Run(HideTooltip());
    }

    IEnumerator HideTooltip()
    {
        yield return Wait.Seconds(tooltipTimeDisplayed);
        tooltipState.SetState(false);
    }
}
