using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>Manages the tutorials, and stores which of them the player has seen.</summary>
public sealed partial class ZorvaneTutorialManager(
    IRemoteConfig remoteConfig,
    IZorvaneNavigation navigation,
    TutorialTargetsManager targetsManager,
    IMissionsEntryPoint missionsEntryPoint,
    LazyInject<ISettingsManager> settingsManager)
    : ITutorialManager, IMissionsJobsProvider
{
    /// <summary>When a tutorial was first shown, or the default value if this was not recorded.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class TutorialSaveData
    {
        [JsonProperty] public DateTime FirstTimeShowed;
    }

    public const string GetKeyForOnboardingCard = "general_Onboarding";
    public const string GetKeyForCombosAndStreaksCard = "general_CombosAndStreaks";
    public const string GetKeyForComingSoonCard = "ComingSoon";
    public const string CollectionEventsFtueTutorialKey = "collection_events_ftue_tutorial_seen";

    const string SaveInfoKey = "tutorial_save_info";
    const string StarCollectFlag = "TUTORIAL_StarCollect_FTUE";
    const string MultiGemFlag = "TUTORIAL_MultiGem_FTUE";

    static readonly PrefsValue<float> allocationRandomValue = new("TUTORIAL_Random", 0);
    static readonly PrefsValue<bool> tutorialCompleted = new("TUTORIAL_Basic_FTUE", false);
    static SimpleStorageSavedValue<Dictionary<string, TutorialSaveData>> saved = new(SaveInfoKey, []);

    static ZorvaneTutorialManager() => Statics.OnReset(static () => saved = new(SaveInfoKey, []));

    public static bool OnboardingTutorialCompleted
    {
        get => tutorialCompleted.Value;
        set => tutorialCompleted.Value = value;
    }

    /// <summary>A random value that determines the type of tutorial. Drawn once per install.</summary>
    public static float AllocationRandomValue
    {
        get
        {
            // Check this first, because reading a missing value would store its default.
            if (allocationRandomValue.HasValue) return allocationRandomValue.Value;

            allocationRandomValue.Value = GlobalRandom.Value;
            var group = NeedShowCardsTutorial() ? "test_new_onboarding" : "control_old_onboarding";
            SDK.Analytics.LogEvent(
                "Test_Assignment", "onboarding_tutorial_cards_test", group, null, null, payload: null);
            return allocationRandomValue.Value;
        }
        set => allocationRandomValue.Value = value;
    }

    static Dictionary<string, TutorialSaveData> SaveInfo => saved.Value!;

    /// <summary>Returns whether the player gets tutorial cards instead of the playable tutorial.</summary>
    public static bool NeedShowCardsTutorial() => AllocationRandomValue <= 0;

    public static bool IsTutorialAvailable(string key) => !SaveInfo.ContainsKey(key);

    /// <summary>Returns the keys of all tutorials that the player has seen.</summary>
    public static List<string> GetAllAvailableKeys() => [.. SaveInfo.Keys];

    public static string GetTutorialKeyForTile(int tileId) => TilesConfig.IsGem(tileId) ? "tile_Gem" : $"tile_{tileId}";

    public static void SeeTutorial(string key)
    {
        if (!SaveInfo.TryGetValue(key, out var seen))
        {
            seen = new();
            SaveInfo.Add(key, seen);
        }
        if (seen.FirstTimeShowed == default) seen.FirstTimeShowed = Time.Local;
        saved.Save();
    }

    /// <summary>
    /// Returns the intent for the tutorial library: the basic cards, those already seen, and "coming soon".
    /// </summary>
    public static TutorialIntent GetIntentForLibrary(string sourceScreen)
    {
        var seenKeys = SaveInfo
            .OrderByDescending(static seen => seen.Value.FirstTimeShowed)
            .Select(static seen => seen.Key);
        HashSet<string> keys =
            [GetKeyForOnboardingCard, GetKeyForCombosAndStreaksCard, .. seenKeys, GetKeyForComingSoonCard];
        return new(
            sourceScreen, keys, TutorialCard.TutorialCardButtons.Library, OnClose: null, ShowBasicPopupSequence: false);
    }

    /// <summary>Clears the list of tutorials that the player has seen, for testing.</summary>
    public static void Reset()
    {
        SaveInfo.Clear();
        saved.Save();
    }

    public bool CheckOnboarding()
    {
        if (OnboardingTutorialCompleted) return false;
        if (NeedShowCardsTutorial()) OpenCardsTutorial(ScreenNames.OnboardingScreen);
        else OpenPlayableTutorial(ScreenNames.AppStart);
        return true;
    }

    /// <summary>Opens the tutorial that is played on the board.</summary>
    public void OpenPlayableTutorial(string screenName)
    {
        var rules = new ClassicGameLogicComponentsProvider();
        rules.Initialize("tutorial", rules.GameMode());

        ZorvaneAnalytics.Instance.LogTutorialEvent("onboarding_start");
        navigation.PushNewGameWithoutAD(new()
        {
            Tutorial = true,
            Info = new(rules, GameLogic.ScoreMode.Basic, bestLevelDataProvider: null),
            ScreenName = screenName,
        });
    }

    /// <summary>Opens the tutorial that consists of cards.</summary>
    public void OpenCardsTutorial(string screenName) =>
        navigation.Push<TutorialLibraryScreen, TutorialIntent>(GetIntentForOnboarding(screenName), animated: true);

    public TutorialIntent GetIntentForOnboarding(string sourceScreen) => new(
        sourceScreen,
        new HashSet<string> { GetKeyForOnboardingCard, GetKeyForCombosAndStreaksCard },
        TutorialCard.TutorialCardButtons.Popup,
        OnClose: () => CompleteOnboardingTutorial(ScreenNames.OnboardingScreen),
        ShowBasicPopupSequence: true);

    public void CompleteOnboardingTutorial(string sourceScreen)
    {
        OnboardingTutorialCompleted = true;
        TaskExtensions.RunTask(() => OpenGameAfterOnboarding(sourceScreen));
    }

    /// <summary>
    /// Opens the first regular game, or another screen if remote config specifies one. Waits until input is enabled:
    /// navigation is blocked while a popup closes, so nothing would open, and the player would be stuck in the
    /// completed tutorial.
    /// </summary>
    public async Task OpenGameAfterOnboarding(string sourceScreen)
    {
        while (!navigation.InputEnabled) await Time.NextFrame();

        var actionName = remoteConfig.GetString("starting_game_mode_after_onboarding");
        var action = ApplicationActionsManager.GetApplicationAction(actionName);
        // An unknown name yields the fallback action, which would leave the player in the completed tutorial.
        var isKnown = action != ApplicationActionsManager.Action.FallbackAction;
        var hasRun = isKnown && ApplicationActionsManager.RunAction(action, sourceScreen);
        if (hasRun) return;

        var classicGame = ApplicationActionsManager.GetApplicationAction("classic_game_new");
        ApplicationActionsManager.RunAction(classicGame, sourceScreen);
    }

    public bool IsCollectionEventsFtueTutorialAvailable() => IsTutorialAvailable(CollectionEventsFtueTutorialKey);
    public void SeeCollectionEventsFtueTutorial() => SeeTutorial(CollectionEventsFtueTutorialKey);

    public IJob CreateShowTutorialPopupJob(string sourceScreen, IReadOnlySet<string> availableTutorialsKeys)
    {
        var keys = availableTutorialsKeys.Where(ShouldShowTutorial).ToHashSet();
        return ShowPopupJob.CreateJob<TutorialCardPopup, TutorialIntent>(
            navigation,
            () => new(
                sourceScreen,
                keys,
                TutorialCard.TutorialCardButtons.Popup,
                OnClose: null,
                ShowBasicPopupSequence: false),
            () => keys.Count > 0);
    }

    /// <summary>Returns whether the player has not seen this tutorial yet and there is a card for it.</summary>
    public bool ShouldShowTutorial(string key)
    {
        if (!IsTutorialAvailable(key)) return false;
        if (settingsManager.Value!.Tutorial.Value.Config.Any(card => card.Key == key)) return true;

        ZorvaneLogger.Log($"There is no cards configured for key {key}", ZorvaneLogger.Context.Tutorial);
        return false;
    }

    /// <summary>
    /// Migrates the data of earlier versions, which had two separate flags for the gem tutorial, and also a tutorial
    /// for rotating figures.
    /// </summary>
    public static void Initialize()
    {
        var hasSeenGemTutorial = PrefsEx.GetBool(StarCollectFlag, false) || PrefsEx.GetBool(MultiGemFlag, false);
        if (hasSeenGemTutorial) SaveInfo[GetTutorialKeyForTile(1)] = new();
        Prefs.Delete(StarCollectFlag);
        Prefs.Delete(MultiGemFlag);
        SaveInfo.Remove("powerup_Rotate");
        saved.Save();
    }
}
