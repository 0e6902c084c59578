using Newtonsoft.Json.Linq;

namespace Zorvane.Balance;

/// <summary>The rules of a classic game, or of a level that has been lost a number of times.</summary>
sealed class Rules
{
    static readonly IRemoteConfig config = new Scripts.Installers.RemoteConfig();

    readonly NewGameLogicProvider? level;

    Rules() { }

    Rules(JToken level, GameLogic.GameMode mode, int lost)
    {
        var rules = this.level = level["config"]!.ToObject<NewGameLogicProvider>()!;
        Mode = mode;
        PreviousLosses = lost;
        rules.Initialize(LostLevels.GetLevelId(lost), mode, levelConfigId: 0);
        if (rules.DynamicLevelConfig is { } dynamicConfig)
        {
            var sequence = LostLevels.Sequences[dynamicConfig.Id!];
            rules.SetFigureSet(LostLevels.FigureSets[int.Parse(sequence[rules.GetDynamicFigureSetIndex(lost, dynamicConfig, sequence)])]);
        }
        FigureSet = rules.GetFigureSet();
        Multiplier = rules.GetScoreMultiplier();
        ScoreToWin = rules.WinConditions.ScoreToWin;
        Goals = [.. (rules.WinConditions.Collect ?? []).Select(static goal => (goal.Key, goal.Value))];
        var board = new BoardState();
        foreach (var (i, (_, amount)) in Goals.Index()) board.AddGoal(i + 1, amount);
        foreach (var (i, tiles) in rules.BoardStart.Layout.TilesInSockets.Index())
        {
            foreach (var tile in tiles.Values)
            {
                board.AddTile(tile, Grid.IndexOf(new(i % Grid.Side, Grid.Side - 1 - i / Grid.Side)), GetGoalNumber(tile.Id));
            }
        }
        StartBoard = board;
    }

    public static Rules Classic { get; } = new();
    public static Rules Create(JToken level, GameLogic.GameMode mode, int lost) => new(level, mode, lost);

    public GameLogic.GameMode Mode { get; }
    /// <summary>The number of tries lost before this one.</summary>
    public int PreviousLosses { get; }
    public IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> FigureSet { get; } = ZorvaneConfig.ClassicFigureSet;
    public float Multiplier { get; } = 1;
    public int ScoreToWin { get; }
    public (int Tile, int Amount)[] Goals { get; } = [];
    public BoardState StartBoard { get; }

    /// <summary>Whether the level is won. Classic games cannot be won.</summary>
    public bool IsWon(in BoardState board, int score) => level is not null && score >= ScoreToWin && board.TotalRemaining == 0;

    public int GetPoints(int cells, int cleared, int streak)
    {
        var points = new ScoreChanging(Multiplier, config) { Placing = cells, Regions = cleared };   // all kinds of regions score the same
        if (points.IsMatching)
        {
            points.Combos = cleared - 1;
            points.Streak = streak;
        }
        return points.PointsSummary;
    }

    public List<AbstractFiguresProcessor> CreateFigureRules() => level?.CreateFigureRules() ?? [];

    public int GetGoalNumber(int tile) => Array.FindIndex(Goals, goal => goal.Tile == tile) + 1;
}
