namespace Zorvane.Scripts.Screens;

// Each way in which a game can end has a screen of its own.
public sealed partial class EndGameScreen
{
    static readonly ScoreInfo.ScoreType[] records =
    [
        ScoreInfo.ScoreType.Today, ScoreInfo.ScoreType.ThisWeek, ScoreInfo.ScoreType.ThisMonth, ScoreInfo.ScoreType.ThisYear,
        ScoreInfo.ScoreType.AllTime,
    ];
    static readonly GameLogic.ScoreMode[] levels =
        [GameLogic.ScoreMode.TargetScore, GameLogic.ScoreMode.TilesCollect, GameLogic.ScoreMode.ShapeFill];

    public static void Register()
    {
        Templates.Register<EndGameScreen>("EndGameScreen", Build);
        foreach (var record in records) Register(NameOf(record), name => BuildRecord(name, record));
        foreach (var mode in levels)
        {
            Register(NameOf(isWon: true, mode), name => BuildLevel(name, isWon: true, mode));
            Register(NameOf(isWon: false, mode), name => BuildLevel(name, isWon: false, mode));
        }
    }

    /// <summary>None for a classic game that beat no record.</summary>
    public override SceneObject? ScreenTemplateOverride(GameFinalResult? result) => result is null ? null
        : Templates.Find(levels.Contains(result.Mode) ? NameOf(result.Success, result.Mode) : NameOf(result.HighScoreType));

    static void Register(string name, Func<string, SceneObject> build) => Templates.Register<EndGameScreen>(name, () => build(name));

    static string NameOf(ScoreInfo.ScoreType record) => $"EndGameScreen{record}";
    static string NameOf(bool isWon, GameLogic.ScoreMode mode) => $"EndGameScreen{(isWon ? "Won" : "Lost")}{mode}";
}
