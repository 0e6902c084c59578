/*
 * Fills in the target score before the base class sets up the tiles, and on closing sends the
 * number to the score slider, if there is one, and then the tiles.
 */
using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Announces a level's target score, and the tiles to collect if there are any.</summary>
public sealed class TargetScorePopupGameStart : LevelPopupGameStart
{
    public TextLabel targetScoreText = null!;
    public BaseFlyItem flyItem = null!;

    public override Type GetWinProcessorType() => typeof(TargetScoreWinProcessor);

    public override void OnScreenLoaded()
    {
        // ScreenTemplateOverride picks this variant only when the intent has such a processor.
        var goal = Intent!.GetWinProcessor<TargetScoreWinProcessor>()!;
        targetScoreText.Text = goal.ScoreToWin.ToString(CultureInfo.InvariantCulture);
        base.OnScreenLoaded();
    }

    protected override void TriggerPostPopupAnimation()
    {
        if (Intent!.GameGoalsView.TargetScoreSlider is { } goal) Send(flyItem, goal.FlyTarget, goal.PlayOpenAnimation);
        base.TriggerPostPopupAnimation();
    }
}
