using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Shows the score of a classic game. When the score rises, the number counts up and is briefly enlarged.
/// </summary>
public sealed class GameScoreView : ScoreCurrencyNotificationDisplayer
{
    const float CountSeconds = 0.3f;
    const float MinGrowth = 0.04f;
    const float MaxGrowth = 0.16f;
    const float GainForMaxGrowth = 150;
    /// <summary>
    /// The delay before the number counts up after a clear, in seconds, so that the tiles start to disappear first.
    /// </summary>
    const float ClearDelay = 0.15f;
    /// <summary>The additional counting time for each region after the first.</summary>
    const float SecondsForEachRegion = 0.1f;

    int shownScore;

    public static SceneObject Build()
    {
        var score = Title("0", Huge).Named("Score").Add(out CorvantisValueLabel number).Add(out GameScoreView view);
        view.valueLabel = number;
        number.duration = CountSeconds;
        number.startsImmediately = true;
        number.useCommaSeparatorFormat = true;
        return score;
    }

    protected override void UpdateDisplayedValue(bool animate)
    {
        var score = GetInParents<GameScreen>()?.GameController.scoringController.LastScoreChanging;
        var regions = score?.Clearing ?? 0;
        var isClear = regions > 0 || score is { IsPowerUpUsed: true };
        valueLabel!.delay = isClear ? ClearDelay : 0;
        valueLabel.duration = CountSeconds + SecondsForEachRegion * Math.Max(regions - 1, 0);
        base.UpdateDisplayedValue(animate);

        var gain = Getter() - shownScore;
        shownScore += gain;
        if (!animate || gain <= 0) return;

        Tweens.Kill(Rectangle, complete: true);
        var size = 1 + float.Lerp(MinGrowth, MaxGrowth, Math.Min(gain / GainForMaxGrowth, 1));
        Tweens.Scale(Rectangle, size, CountSeconds / 2).Delay(valueLabel.delay).Loops(2, LoopKind.Yoyo);
    }
}
