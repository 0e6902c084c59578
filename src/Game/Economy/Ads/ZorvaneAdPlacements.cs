namespace Zorvane.Scripts.Managers.Ads;

/// <summary>The names of ad placements.</summary>
public static class ZorvaneAdPlacements
{
    public const string SettingsRestart = "game_start_restart_settings";
    public const string ClassicGameEndLoseAfterAnimation = "game_end_classic_lose_after_anim";
    public const string DCGameEndWinAfterAnimation = "game_end_dc_win_after_anim";
    public const string DCGameEndLoseAfterAnimation = "game_end_dc_lose_after_anim";
    public const string JourneyGameEndWinAfterAnimation = "game_end_journey_win_after_anim";
    public const string JourneyGameEndLoseAfterAnimation = "game_end_journey_lose_after_anim";
    public const string JourneyGameEndFlowActivation = "game_end_activation_journey";
    public const string JourneyGameEndFlowRegular = "game_end_regular_journey";
    public const string GameStartFromLobby = "game_start_from_lobby";
    public const string GameAdAfterAbandon = "game_open_abandon";
    public const string SessionResumeFromBackground = "session_resume_from_background";
    public const string MidGame = "mid_game_break";

    // Prefixes of the placements for play-ons and power-ups that are paid for by watching an ad.
    public const string ItemTransactionPayloadPlayOn = "play_on";
    public const string ItemTransactionPayloadPowerup = "powerup_interstitial";

    public static string GetRewardedPlacement(string prefix) => prefix + "_rewarded";
    public static string GetInterstitialPlacement(string prefix) => prefix + "_interstitial";
}

/// <summary>The names of the game's own counters, which pacing rules can refer to.</summary>
public static class ZorvaneAdCustomCounters
{
    public const string GameStart = "game_start";
}
