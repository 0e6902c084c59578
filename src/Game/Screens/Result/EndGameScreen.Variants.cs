/*
 * Registers one template per way a game can end, and picks the template for a finished game. Both
 * sides compute the template's name from the result with the same helpers, so a name has to be
 * changed in the helpers, not at one end. Register has to run before a result's screen can be
 * found.
 */
namespace Zorvane.Scripts.Screens;

// Each way in which a game can end has a screen of its own.
public sealed partial class EndGameScreen
{
    /// <summary>
    /// Leaves out None, so a classic game without a record looks for "EndGameScreenNone", which
    /// Register does not add.
    /// </summary>
    static readonly ScoreInfo.ScoreType[] records =
    [
        ScoreInfo.ScoreType.Today, ScoreInfo.ScoreType.ThisWeek, ScoreInfo.ScoreType.ThisMonth, ScoreInfo.ScoreType.ThisYear,
        ScoreInfo.ScoreType.AllTime,
    ];
    /// <summary>
    /// Modes missing here are looked up by record type instead of by win or loss.
    /// </summary>
    static readonly GameLogic.ScoreMode[] levels =
        [GameLogic.ScoreMode.TargetScore, GameLogic.ScoreMode.TilesCollect, GameLogic.ScoreMode.ShapeFill];

    public static void Register()
    {
        Templates.Register<EndGameScreen>("EndGameScreen", Build);
        DebugNavigationOpenScreen.BindScreen(static () => DebugGame.End(GameLogic.ScoreMode.Basic, win: false));
        foreach (var record in records)
        {
            // Each iteration has its own loop variable, so the stored lambdas keep their own
            // record.
            Register(NameOf(record), name => BuildRecord(name, record));
            DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(GameLogic.ScoreMode.Basic, win: false, record));
        }
        foreach (var mode in levels)
        {
            foreach (var isWon in (bool[])[true, false])
            {
                Register(NameOf(isWon, mode), name => BuildLevel(name, isWon, mode));
                DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(mode, isWon));
            }
            // Skips only the third variant, as the won and lost screens are already registered.
            if (mode == GameLogic.ScoreMode.ShapeFill) continue;   // nobody pays to go on with a picture
            Register(PlayOnNameOf(mode), name => BuildLevel(name, isWon: false, mode, PlayOn));
            DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(mode, win: false, canGoOn: true));
        }
    }

    /// <summary>None for a classic game that beat no record.</summary>
    public override SceneObject? ScreenTemplateOverride(GameFinalResult? result) => result is null ? null
        : Templates.Find(
            !levels.Contains(result.Mode) ? NameOf(result.HighScoreType)
            : !result.Success && result.Game.GameIntent.PlayOnIsAvailable ? PlayOnNameOf(result.Mode)
            : NameOf(result.Success, result.Mode));

    static void Register(string name, Func<string, SceneObject> build) => Templates.Register<EndGameScreen>(name, () => build(name));

    static string NameOf(ScoreInfo.ScoreType record) => $"EndGameScreen{record}";
    /// <summary>
    /// For example, TargetScore gives "EndGameScreenLostTargetScorePlayOn".
    /// </summary>
    static string PlayOnNameOf(GameLogic.ScoreMode mode) => $"{NameOf(isWon: false, mode)}PlayOn";
    static string NameOf(bool isWon, GameLogic.ScoreMode mode) => $"EndGameScreen{(isWon ? "Won" : "Lost")}{mode}";
}
