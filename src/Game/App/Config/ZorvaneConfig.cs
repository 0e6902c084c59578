/// <summary>Remote configuration as the game reads it. What is missing there, or has another form, is none, 0 or off.</summary>
public static partial class ZorvaneConfig
{
    static ZorvaneConfig() => Statics.OnReset(static () =>
    {
        configFigureSetsLoader = new();
        figuresShapeMap = null;
        customConfigs = null;
    });

    /// <summary>After how many starts the player hears of an update again; 0 for never.</summary>
    public static int ShowNativeAppUpdateEveryXSessions => GetInt("native_app_update");
    public static ShareButtonEnabledConfig? ShareButtonEnabledConfig => GetObject<ShareButtonEnabledConfig>("share_button_enabled");
    public static OfflineGames? OfflineGames => GetObject<OfflineGames>("offline_games");
    public static PlayOnConfig? PlayOnConfig => GetObject<PlayOnConfig>("play_on");

    /// <summary>The days of a month that a player wins for its gems.</summary>
    public static int DcTinyGemRequirements => GetInt("tiny_gem_requirements");
    public static int DcSmallGemRequirements => GetInt("small_gem_requirements");
    public static int DcMediumGemRequirements => GetInt("medium_gem_requirements");
    public static int DcLargeGemRequirements => GetInt("large_gem_requirements");

    /// <summary>After how many games the end of one offers the daily challenge, and whether the next end does so too.</summary>
    public static int DcGamesToSurfaceOnEndScreen => GetInt("dc_surface_after");
    public static bool DcPersistOnConsecutiveGameEnd => GetBool("dc_surface_persists");

    public static bool GetBool(string key) => SDK.RemoteConfig.GetBool(key);
    public static int GetInt(string key) => SDK.RemoteConfig.GetInt(key);
    public static T? GetObject<T>(string key) => SDK.RemoteConfig.GetObject<T>(key);

    /// <summary>The lobby begins with the journey.</summary>
    public static bool NewNavigationEnabled => GetBool("new_navigation_enabled");

    /// <summary>Where the player lands without any other reason.</summary>
    public static LobbyScreen DefaultLobbyScreen() =>
        NewNavigationEnabled && LobbyTabs.Has(LobbyScreen.ProgressionEvent) ? LobbyScreen.ProgressionEvent : LobbyScreen.Home;

    public static IconStyleType GetIconStyle() => VisualStateIconMinimalist.Named;

    /// <summary>Nothing before there are coins.</summary>
    public static int CoinRewardForDailyChallengeWin() =>
        EconomyInitializeHelper.EconomyAvailable() ? GetInt("coin_reward_for_dc_win") : 0;
}
