/*
 * Works in two stages, each guarded by its own set of rules. Tick shows the notice once
 * widgetRules are met, and the next bank update replaces it with the ad popup if popupRules are
 * met. Both sets fail until a game's start sequence has completed and the settings allow ads. When
 * an interstitial has been shown, OnAdClosed advances the rules, which restarts the waiting time
 * and counts towards the limit.
 */
namespace Zorvane.Scripts.Ads;

/// <summary>
/// Interrupts long games with an ad between two banks, if remote config enables it. A notice announces each ad in
/// advance.
/// </summary>
public sealed class MidGameAdsController(
    IZorvaneNavigation navigation,
    IRemoteConfig remoteConfig,
    GameScreen gameScreen,
    GameControllerVexo gameController,
    GameCycleEvents cycle,
    IAdManager adManager,
    MidGameAdWidgetView? widget = null)
    : IInitializable, ITickable, IDisposable
{
    const double CheckSeconds = 1;

    /// <summary>Replaces the actual rules while mid-game ads are off.</summary>
    static readonly BaseRule[] alwaysFailCondition = [new AlwaysFailRule()];

    BaseRule[] widgetRules = alwaysFailCondition;
    BaseRule[] popupRules = alwaysFailCondition;
    double nextCheckTime;

    public void Initialize()
    {
        cycle.GameStartSequenceCompleted += OnGameStartSequenceCompleted;
        cycle.BankCountUpdated += OnBankCountUpdated;
        adManager.AdClosed += OnAdClosed;
    }

    public void Dispose()
    {
        cycle.GameStartSequenceCompleted -= OnGameStartSequenceCompleted;
        cycle.BankCountUpdated -= OnBankCountUpdated;
        adManager.AdClosed -= OnAdClosed;
    }

    public void Tick()
    {
        if (Time.NowExact < nextCheckTime) return;

        nextCheckTime = Time.NowExact + CheckSeconds;
        TryShowWidget();
    }

    public bool CanShowWidgetByRules() => AreMet(widgetRules);
    public bool CanShowPopupByRules() => AreMet(popupRules);

    public void TryShowWidget()
    {
        if (widget is not null && !widget.IsVisible() && CanShowWidgetByRules()) widget.Show();
    }

    /// <summary>
    /// The widget cannot be null after the check, because popupRules hold anything but the failing
    /// rule only if OnGameStartSequenceCompleted found a widget.
    /// </summary>
    public void TryShowAdPopup()
    {
        if (!CanShowPopupByRules()) return;

        widget!.Close(animated: true);
        navigation.Push<MidGameAdPopup, EmptyIntent>(null, animated: true);
    }

    /// <summary>
    /// Switches the feature off first, so that each early return leaves it off. Otherwise the rules
    /// are created anew, which restarts the waiting time and the count of shown ads.
    /// </summary>
    void OnGameStartSequenceCompleted()
    {
        widgetRules = alwaysFailCondition;
        popupRules = alwaysFailCondition;
        if (widget is null) return;

        if (gameScreen.Intent!.Tutorial)
        {
            Log("Mid game ads is not available for tutorial, feature is off");
            return;
        }

        var config = remoteConfig.GetObject<MidGameAdsConfig>("ad_mid_game_config");
        if (config is null)
        {
            Log("No config is present, feature is off");
            return;
        }

        // A missing ad config gives null, which is not equal to true, so it also counts as
        // disabled.
        var isPlacementEnabled = adManager.Config?.Placements.ContainsKey(ZorvaneAdPlacements.MidGame) == true;
        if (!isPlacementEnabled)
        {
            Log($"Placement {ZorvaneAdPlacements.MidGame} is disabled, feature is off");
            return;
        }

        CreateRules(config, widget);
    }

    /// <summary>
    /// Time, count and loading are checked only before the notice appears. With a limit of 2, the
    /// notice can appear at counts 0 and 1, but not at 2.
    /// </summary>
    void CreateRules(MidGameAdsConfig config, MidGameAdWidgetView widget)
    {
        GameScreenIsActiveRule isInFront = new(gameScreen);
        GameIsAvailableToPlayRule isPlayable = new(gameController);
        widgetRules =
        [
            new TimeFrequencyRule(config.ShowTimeFrequency),
            new StepsLimitRule(config.ShowCountLimit),
            isInFront,
            isPlayable,
            new AdIsLoadedRule(adManager),
        ];
        popupRules = [new WidgetIsInIdleStateRule(widget), new NoInputFromUserRule(), isInFront, isPlayable];
    }

    void OnBankCountUpdated(int bankNumber) => TryShowAdPopup();

    /// <summary>Updates the limits after every interstitial, whatever its placement.</summary>
    void OnAdClosed(AdShowResultExtended result)
    {
        if (!result.ShowResult.WasShown) return;

        IncrementRulesStep();
        widget?.Close(animated: false);
    }

    /// <summary>
    /// The two rules that are in both arrays are called twice here. That has no effect while they
    /// don't override IncrementStep, but a counting rule in both arrays would count double.
    /// </summary>
    void IncrementRulesStep()
    {
        foreach (var rule in popupRules) rule.IncrementStep();
        foreach (var rule in widgetRules) rule.IncrementStep();
    }

    /// <summary>
    /// An empty array would count as met, which is why the disabled state needs a rule that fails.
    /// </summary>
    static bool AreMet(BaseRule[] rules) => Array.TrueForAll(rules, static rule => rule.IsConditionMet());

    static void Log(string text) => ZorvaneLogger.Log(text, ZorvaneLogger.Context.Ads);
}

/// <summary>Installs the ads that interrupt a game.</summary>
public sealed class MidGameAdsInstaller : ICustomGameplayInstaller
{
    public void Install(Container container) => container.BindInterfaces<MidGameAdsController>().AtStart();
}
