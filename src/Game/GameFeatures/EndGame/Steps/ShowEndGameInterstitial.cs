/*
 * Translates the game mode and outcome into an ad placement and leaves the showing of the ad to
 * the game controller. Input stays locked until that call completes, even if it throws.
 */
namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Shows an interstitial ad if one is due.</summary>
public sealed class ShowEndGameInterstitial(
    GameLogic.GameMode gameMode, GameControllerVexo game, IZorvaneNavigation navigation) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        using (navigation.LockInput(nameof(ShowEndGameInterstitial)))
        {
            var placement = GetAdPlacement(result.Success);
            await game.ShowEndGameFlowInterstitialAsync(placement, customAnalyticsParams: null);
        }
        return FlowExecutionResult.Continue;
    }

    /// <summary>
    /// Classic games use one placement whatever the outcome, and bonus levels share those of the
    /// journey: a lost bonus level yields JourneyGameEndLoseAfterAnimation. A new mode needs its
    /// own arm here, or it falls through to the last one.
    /// </summary>
    string GetAdPlacement(bool success) => (gameMode, success) switch
    {
        (GameLogic.GameMode.Classic, _) => ZorvaneAdPlacements.ClassicGameEndLoseAfterAnimation,
        (GameLogic.GameMode.DailyChallenge, true) => ZorvaneAdPlacements.DCGameEndWinAfterAnimation,
        (GameLogic.GameMode.DailyChallenge, false) => ZorvaneAdPlacements.DCGameEndLoseAfterAnimation,
        (GameLogic.GameMode.Journey or GameLogic.GameMode.BonusLevel, true) =>
            ZorvaneAdPlacements.JourneyGameEndWinAfterAnimation,
        (GameLogic.GameMode.Journey or GameLogic.GameMode.BonusLevel, false) =>
            ZorvaneAdPlacements.JourneyGameEndLoseAfterAnimation,
        _ => "",
    };
}
