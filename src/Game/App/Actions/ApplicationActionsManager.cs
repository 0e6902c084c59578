/*
 * Turns names from outside the app into actions and runs them if the app can accept them.
 * GetApplicationAction maps a text to an Action, and RunCommand looks up its command, checks the
 * state of the app and runs it. The static RunAction reaches the same path through the manager
 * constructed last, so callers need no reference to it. Refusals are logged and reported as false.
 */
namespace Zorvane.Scripts.Managers;

/// <summary>Runs named actions, such as those of deep links and notifications.</summary>
public interface IApplicationActionsManager
{
    /// <summary>Runs an action. Returns false if it cannot be run.</summary>
    bool RunCommand(ApplicationActionsManager.Action action, string source);
}

/// <inheritdoc/>
public sealed class ApplicationActionsManager : IApplicationActionsManager
{
    /// <summary>
    /// GetApplicationAction also accepts these numbers as text, so renumbering a member changes
    /// what existing numeric input selects.
    /// </summary>
    public enum Action
    {
        FallbackAction = 0,
        DcGameToday = 1,
        ClassicGame = 2,
        ClassicGameNew = 3,
        EventJourneyMap = 4,
        EventJourneyAwards = 5,
        Lobby = 6,
        Classic = 7,
        Daily = 8,
        PlayJourneyGameAction = 9,
        OpenLastGameMode = 10,
        BonusLevel = 11,
    }

    /// <summary>
    /// Extra spellings that differ from the member names. Unlike member names, they are
    /// case-sensitive: "daily_game" is found, "Daily_Game" is not.
    /// </summary>
    static readonly Dictionary<string, Action> aliases = new()
    {
        ["dc_game_today"] = Action.DcGameToday,
        ["daily_game"] = Action.DcGameToday,
        ["classic_game"] = Action.ClassicGame,
        ["classic_game_new"] = Action.ClassicGameNew,
        ["event_journey_map"] = Action.EventJourneyMap,
        ["journey_game"] = Action.PlayJourneyGameAction,
    };

    /// <summary>
    /// Set by each constructor call, so the newest manager wins. The reset callback clears it, and
    /// RunAction then returns false until another manager is constructed.
    /// </summary>
    static ApplicationActionsManager? current;

    readonly IZorvaneNavigation navigation;
    readonly Dictionary<Action, BaseApplicationAction> actions;

    static ApplicationActionsManager() => Statics.OnReset(static () => current = null);

    public ApplicationActionsManager(
        IZorvaneNavigation navigation,
        ClassicGameUtil classicGames,
        ISavedValue<LastGameInfo> lastGame,
        LazyInject<IDailyChallengeManager> dailyChallenge,
        LazyInject<IJourneyManager> journey,
        LazyInject<IBonusLevelsManager> bonusLevels)
    {
        this.navigation = navigation;
        // The commands are created once and reused for each run. The tab for Lobby is therefore
        // read from ZorvaneConfig here, not when the action runs.
        actions = new()
        {
            [Action.FallbackAction] = new FallbackAction(navigation),
            [Action.DcGameToday] = new PlayDCAction(dailyChallenge, skipBlockOfflineCheck: true),
            [Action.ClassicGame] = new PlayClassicAction(classicGames, newGame: false, skipBlockOfflineCheck: true),
            [Action.ClassicGameNew] = new PlayClassicAction(classicGames, newGame: true, skipBlockOfflineCheck: true),
            [Action.EventJourneyMap] =
                new OpenProgressionAction(navigation, journey, ProgressionEventMapIntent.ScreenTabs.Map),
            [Action.EventJourneyAwards] =
                new OpenProgressionAction(navigation, journey, ProgressionEventMapIntent.ScreenTabs.Awards),
            [Action.Lobby] = new OpenLobbyAction(navigation, ZorvaneConfig.DefaultLobbyScreen()),
            [Action.Classic] = new OpenLobbyAction(navigation, LobbyScreen.Classic),
            [Action.Daily] = new OpenLobbyAction(navigation, LobbyScreen.Daily),
            [Action.PlayJourneyGameAction] = new PlayJourneyGameAction(journey),
            [Action.OpenLastGameMode] =
                new OpenLastGameModeAction(lastGame, classicGames, dailyChallenge, journey, bonusLevels),
        };
        // Assigned last, so that RunAction cannot reach a manager whose commands are not filled in
        // yet.
        current = this;
    }

    /// <summary>
    /// Runs an action on the current manager. Returns false if it cannot be run or no manager exists yet.
    /// </summary>
    public static bool RunAction(Action action, string source) => current?.RunCommand(action, source) ?? false;

    /// <summary>
    /// Parses an action from its name, number or alias. Unknown values yield <see cref="Action.FallbackAction"/>.
    /// </summary>
    public static Action GetApplicationAction(string? name)
    {
        if (string.IsNullOrEmpty(name)) return Action.FallbackAction;
        // TryParse accepts any number that fits, even one without a member, so IsDefined has to
        // check it. "7" and "classic" both give Classic, while "99" parses but is rejected and
        // ends up as FallbackAction.
        if (Enum.TryParse<Action>(name, ignoreCase: true, out var action) && Enum.IsDefined(action)) return action;
        return aliases.GetValueOrDefault(name, Action.FallbackAction);
    }

    public bool RunCommand(Action action, string source)
    {
        // This lookup comes first, so an action without a command is logged as an error whatever
        // state the app is in.
        if (!actions.TryGetValue(action, out var command))
        {
            ZorvaneLogger.LogError($"Action: {action}, is not implemented", ZorvaneLogger.Context.DeepLink);
            return false;
        }
        // An ignored action is dropped, not queued, so the caller has to run it again later if it
        // still matters.
        if (!navigation.InputEnabled) return Ignore("input disabled");
        if (!ZorvaneTutorialManager.OnboardingTutorialCompleted) return Ignore("onboarding is not completed");

        // False means that the command's CanExecute refused. True only means that Execute
        // returned: FallbackAction, for example, gives true even if a screen is already open and
        // it does nothing.
        var result = command.RunAction(source);
        Log($"Running application action: {action}, source: {source}, result: {result}");
        return result;

        bool Ignore(string reason)
        {
            Log($"Application action ignored, {reason}, action: {action}, source: {source}");
            return false;
        }
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.DeepLink);
}
