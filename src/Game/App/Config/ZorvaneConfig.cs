/// <summary>
/// Typed access to remote config. Values that are malformed, or missing even from the shipped defaults, are read as
/// null, 0 or false. Only malformed figures are replaced with the shipped ones.
/// </summary>
public static partial class ZorvaneConfig
{
    static ZorvaneConfig() => Statics.OnReset(static () =>
    {
        configFigureSetsLoader = new();
        figuresShapeMap = null;
        customConfigs = null;
    });

    /// <summary>
    /// The minimum number of launches from one update reminder to the next. 0 disables the reminders.
    /// </summary>
    public static int ShowNativeAppUpdateEveryXSessions => GetInt("native_app_update");

    public static ShareButtonEnabledConfig? ShareButtonEnabledConfig =>
        GetObject<ShareButtonEnabledConfig>("share_button_enabled");
    public static OfflineGames? OfflineGames => GetObject<OfflineGames>("offline_games");
    public static PlayOnConfig? PlayOnConfig => GetObject<PlayOnConfig>("play_on");

    /// <summary>
    /// The number of daily challenges the player must win in a month to earn that month's tiny gem. The next properties
    /// set the numbers for the larger gems.
    /// </summary>
    public static int DcTinyGemRequirements => GetInt("tiny_gem_requirements");
    public static int DcSmallGemRequirements => GetInt("small_gem_requirements");
    public static int DcMediumGemRequirements => GetInt("medium_gem_requirements");
    public static int DcLargeGemRequirements => GetInt("large_gem_requirements");

    /// <summary>
    /// The number of classic games per day after which the end screen offers the daily challenge. Whether it keeps
    /// doing so after further games is set by <see cref="DcPersistOnConsecutiveGameEnd"/>.
    /// </summary>
    public static int DcGamesToSurfaceOnEndScreen => GetInt("dc_surface_after");
    public static bool DcPersistOnConsecutiveGameEnd => GetBool("dc_surface_persists");

    /// <summary>Whether the journey is the default lobby tab, if it is available.</summary>
    public static bool NewNavigationEnabled => GetBool("new_navigation_enabled");

    public static bool GetBool(string key) => SDK.RemoteConfig.GetBool(key);
    public static int GetInt(string key) => SDK.RemoteConfig.GetInt(key);
    public static T? GetObject<T>(string key) => SDK.RemoteConfig.GetObject<T>(key);

    /// <summary>Returns the lobby tab to open when nothing else determines it.</summary>
    public static LobbyScreen DefaultLobbyScreen()
    {
        var opensOnJourney = NewNavigationEnabled && LobbyTabs.Has(LobbyScreen.ProgressionEvent);
        return opensOnJourney ? LobbyScreen.ProgressionEvent : LobbyScreen.Home;
    }

    public static IconStyleType GetIconStyle() => VisualStateIconMinimalist.ConfiguredStyle;

    /// <summary>Returns the coin reward for winning a daily challenge, or 0 while the economy is unavailable.</summary>
    public static int CoinRewardForDailyChallengeWin() =>
        EconomyInitializeHelper.EconomyAvailable() ? GetInt("coin_reward_for_dc_win") : 0;
}
