using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>Decides how a new player learns the game, and remembers what has been explained.</summary>
public sealed partial class ZorvaneTutorialManager(
    IRemoteConfig remoteConfig, IZorvaneNavigation navigation, TutorialTargetsManager targetsManager,
    IMissionsEntryPoint missionsEntryPoint, LazyInject<ISettingsManager> settingsManager) : ITutorialManager, IMissionsJobsProvider
{
    /// <summary>When something was first explained; the default when that was not recorded.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class TutorialSaveData
    {
        [JsonProperty] public DateTime FirstTimeShowed;
    }

    public const string
        GetKeyForOnboardingCard = "general_Onboarding",
        GetKeyForCombosAndStreaksCard = "general_CombosAndStreaks",
        GetKeyForComingSoonCard = "ComingSoon",
        CollectionEventsFtueTutorialKey = "collection_events_ftue_tutorial_seen";

    const string SaveInfoKey = "tutorial_save_info";
    const string StarCollectFlag = "TUTORIAL_StarCollect_FTUE", MultiGemFlag = "TUTORIAL_MultiGem_FTUE";

    static readonly PrefsValue<float> allocationRandomValue = new("TUTORIAL_Random", 0);
    static readonly PrefsValue<bool> tutorialCompleted = new("TUTORIAL_Basic_FTUE", false);
    static SimpleStorageSavedValue<Dictionary<string, TutorialSaveData>> saved = new(SaveInfoKey, []);

    static ZorvaneTutorialManager() => Statics.OnReset(static () => saved = new(SaveInfoKey, []));

    public static bool OnboardingTutorialCompleted { get => tutorialCompleted.Value; set => tutorialCompleted.Value = value; }

    /// <summary>The player's draw for the way to learn the game, made once for each installation.</summary>
    public static float AllocationRandomValue
    {
        get
        {
            // Merely reading the value would store its default.
            if (allocationRandomValue.HasValue) return allocationRandomValue.Value;
            allocationRandomValue.Value = GlobalRandom.Value;
            var way = NeedShowCardsTutorial() ? "test_new_onboarding" : "control_old_onboarding";
            SDK.Analytics.LogEvent("Test_Assignment", "onboarding_tutorial_cards_test", way, null, null, payload: null);
            return allocationRandomValue.Value;
        }
        set => allocationRandomValue.Value = value;
    }

    static Dictionary<string, TutorialSaveData> SaveInfo => saved.Value!;

    /// <summary>Whether the player learns from cards instead of by playing.</summary>
    public static bool NeedShowCardsTutorial() => AllocationRandomValue <= 0;

    public static bool IsTutorialAvailable(string key) => !SaveInfo.ContainsKey(key);
    /// <summary>What has been explained.</summary>
    public static List<string> GetAllAvailableKeys() => [.. SaveInfo.Keys];
    public static string GetTutorialKeyForTile(int tileId) => TilesConfig.IsGem(tileId) ? "tile_Gem" : $"tile_{tileId}";

    public static void SeeTutorial(string key)
    {
        if (!SaveInfo.TryGetValue(key, out var seen)) SaveInfo.Add(key, seen = new());
        if (seen.FirstTimeShowed == default) seen.FirstTimeShowed = Time.Local;
        saved.Save();
    }

    /// <summary>For everything that the player has met, the latest first, between the basics and the outlook.</summary>
    public static TutorialIntent GetIntentForLibrary(string sourceScreen) => new(
        sourceScreen,
        new HashSet<string>([
            GetKeyForOnboardingCard, GetKeyForCombosAndStreaksCard,
            .. SaveInfo.OrderByDescending(static seen => seen.Value.FirstTimeShowed).Select(static seen => seen.Key),
            GetKeyForComingSoonCard]),
        TutorialCard.TutorialCardButtons.Library, OnClose: null, ShowBasicPopupSequence: false);

    /// <summary>For testers: nothing has been explained.</summary>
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

    /// <summary>Opens the lessons on the board.</summary>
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

    /// <summary>Opens the lessons on cards.</summary>
    public void OpenCardsTutorial(string screenName) =>
        navigation.Push<TutorialLibraryScreen, TutorialIntent>(GetIntentForOnboarding(screenName), animated: true);

    public TutorialIntent GetIntentForOnboarding(string sourceScreen) => new(
        sourceScreen, new HashSet<string> { GetKeyForOnboardingCard, GetKeyForCombosAndStreaksCard },
        TutorialCard.TutorialCardButtons.Popup, () => CompleteOnboardingTutorial(ScreenNames.OnboardingScreen),
        ShowBasicPopupSequence: true);

    public void CompleteOnboardingTutorial(string sourceScreen)
    {
        OnboardingTutorialCompleted = true;
        TaskExtensions.RunTask(() => OpenGameAfterOnboarding(sourceScreen));
    }

    /// <summary>While a popup closes every action is refused, and the player would be left on a finished lesson.</summary>
    public async Task OpenGameAfterOnboarding(string sourceScreen)
    {
        while (!navigation.InputEnabled) await Time.NextFrame();
        var first = ApplicationActionsManager.GetApplicationAction(remoteConfig.GetString("starting_game_mode_after_onboarding"));
        // An unknown name gives the fallback action, which would leave the player on the finished lesson.
        if (first == ApplicationActionsManager.Action.FallbackAction || !ApplicationActionsManager.RunAction(first, sourceScreen))
            ApplicationActionsManager.RunAction(ApplicationActionsManager.GetApplicationAction("classic_game_new"), sourceScreen);
    }

    public bool IsCollectionEventsFtueTutorialAvailable() => IsTutorialAvailable(CollectionEventsFtueTutorialKey);
    public void SeeCollectionEventsFtueTutorial() => SeeTutorial(CollectionEventsFtueTutorialKey);

    public IJob CreateShowTutorialPopupJob(string sourceScreen, IReadOnlySet<string> availableTutorialsKeys)
    {
        var keys = availableTutorialsKeys.Where(ShouldShowTutorial).ToHashSet();
        return ShowPopupJob.CreateJob<TutorialCardPopup, TutorialIntent>(
            navigation,
            () => new(sourceScreen, keys, TutorialCard.TutorialCardButtons.Popup, OnClose: null, ShowBasicPopupSequence: false),
            () => keys.Count > 0);
    }

    /// <summary>Whether there is a card for something that the player has not met.</summary>
    public bool ShouldShowTutorial(string key)
    {
        if (!IsTutorialAvailable(key)) return false;
        if (settingsManager.Value!.Tutorial.Value.Config.Any(card => card.Key == key)) return true;
        ZorvaneLogger.Log($"There is no cards configured for key {key}", ZorvaneLogger.Context.Tutorial);
        return false;
    }

    /// <summary>Older versions kept flags of their own for gems, and explained a power-up that is gone.</summary>
    public static void Initialize()
    {
        if (PrefsEx.GetBool(StarCollectFlag, false) || PrefsEx.GetBool(MultiGemFlag, false)) SaveInfo[GetTutorialKeyForTile(1)] = new();
        Prefs.Delete(StarCollectFlag);
        Prefs.Delete(MultiGemFlag);
        SaveInfo.Remove("powerup_Rotate");
        saved.Save();
    }
}
