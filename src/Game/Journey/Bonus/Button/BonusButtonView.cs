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
        var place = Box("BonusLevels").Size(96, 96 + ButtonStyle.Lip)
            .Add(out BonusButtonView view).Add(out BonusLevelButtonController controller)
            .Add(out TutorialTarget target).With(
                RoundButton(Icons.Star, "OpenBonusLevels").Fill().Hidden().Get(out SceneObject button)
                    .OnClick(view, static v => v.OnBonusButtonClick()),
                Token(Icons.Lock, 52).Pin(Align.BottomRight, -12, -6).Hidden().Get(out SceneObject padlock),
                Tooltip(above: false).AsColumn(around: 30).Width(560)
                    .Pin(Align.TopLeft, 0, 130).WithFadeIn().Hidden().Get(out SceneObject hint)
                    .With(Paragraph("").Width(500).Term("Bonus/Locked").Add(out TextParameters text)
                        .Add(out TextProviderOfJourneyLevelToUnlockBonusLevels level)),
                BonusLevelsTooltip.Build());
        hint.FindChildRecursively("Tail")!.Pin(Align.TopLeft, 18, 2);
        level.text = text;
        view.bonusButtonState =
            new() { { BonusButtonState.Off }, { BonusButtonState.Active, button }, { BonusButtonState.Locked, button, padlock } };
        view.tooltipState = new() { { Bool.False }, { Bool.True, hint } };
        controller.isNewNavigationButton = true;
        target.key = BonusLevelsJobsProvider.FtueKey;
        return place;
    }

    public void SetState(BonusButtonState state)
    {
        isLocked = state == BonusButtonState.Locked;
        bonusButtonState.SetState(state);
        if (!isLocked) tooltipState.SetState(false);
    }

    public void OnBonusButtonClick()
    {
        if (isLocked) ShowTooltip();
        OnBonusButtonClickCallback?.Invoke();
    }

    protected override void OnDisabled() => tooltipState.SetState(false);

    /// <summary>Shows the tooltip, restarting its timer if it is already visible.</summary>
    void ShowTooltip()
    {
        tooltipState.SetState(true);
        Stop(hideRoutine);
        hideRoutine = Run(HideTooltip());
    }

    IEnumerator HideTooltip()
    {
        yield return Wait.Seconds(tooltipTimeDisplayed);
        tooltipState.SetState(false);
    }
}
