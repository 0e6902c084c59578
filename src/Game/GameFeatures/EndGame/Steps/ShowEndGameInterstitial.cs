namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Gives way to an advert, if one is due.</summary>
public sealed class ShowEndGameInterstitial(GameLogic.GameMode gameMode, GameControllerVexo game, IZorvaneNavigation navigation)
    : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        using (navigation.LockInput(nameof(ShowEndGameInterstitial)))
            await game.ShowEndGameFlowInterstitialAsync(GetAdPlacement(result.Success), customAnalyticsParams: null);
        return FlowExecutionResult.Continue;
    }

    string GetAdPlacement(bool success) => (gameMode, success) switch
    {
        (GameLogic.GameMode.Classic, _) => "game_end_classic_lose_after_anim",
        (GameLogic.GameMode.DailyChallenge, true) => "game_end_dc_win_after_anim",
        (GameLogic.GameMode.DailyChallenge, false) => "game_end_dc_lose_after_anim",
        (GameLogic.GameMode.Journey or GameLogic.GameMode.BonusLevel, true) => "game_end_journey_win_after_anim",
        (GameLogic.GameMode.Journey or GameLogic.GameMode.BonusLevel, false) => "game_end_journey_lose_after_anim",
        _ => "",
    };
}
