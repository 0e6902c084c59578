namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>
/// Sets up the sticker that shows how many other players are playing or retrying a journey level. It appears after a
/// random selection of games.
/// </summary>
public sealed class SocialValidationConfigurator(
    GameLogic.GameMode gameMode, GameControllerVexo game, IJourneyManager journey) : IEndGameScreenConfigurator
{
    public void Configure(EndGameScreen screen, GameFinalResult result)
    {
        if (screen.TryGetSocialValidationSticker(out var sticker))
        {
            sticker.Initialize(CreateStickerIntent(result.GameEndReason));
        }
    }

    /// <summary>
    /// Creates the sticker's intent, which is empty if there are no numbers for the level. After a win, the sticker
    /// refers to the next level.
    /// </summary>
    SocialValidationSticker.StickerIntent CreateStickerIntent(GameEndReason reason)
    {
        if (gameMode != GameLogic.GameMode.Journey) return default;
        if (game.GameInfo.LevelInfo is not { } played) return default;
        if (journey.ActiveProgressionEventData is not { } data) return default;
        if (data.EventData.Id != played.Id || !data.HasSocialValidationData()) return default;

        var isWon = reason == GameEndReason.Win;
        var level = isWon ? played.Number + 1 : played.Number;
        if (data.GetLevelInfo(level) is null) return default;

        return new()
        {
            GameEndReason = reason,
            LevelNumber = level,
            PlayOnEnabled = game.GameIntent.PlayOnIsAvailable,
            NumberOfPeople = isWon ? data.GetPlayersPlayingAmount(level) : data.GetPlayersRetryingAmount(level),
            ShouldShow = ShouldShow(data),
        };
    }

    static bool ShouldShow(ZorvaneProgressionEventData data)
    {
        var roll = GlobalRandom.Value;
        var rate = data.GetSocialValidationStickerShowInfoRate();
        var isShown = roll < rate;
        ZorvaneLogger.Log(
            "Social Validation Sticker Show Probability: "
            + $"Random Roll ({roll}), Probability ({rate}), Success? ({isShown})",
            ZorvaneLogger.Context.SocialValidation);
        return isShown;
    }
}
