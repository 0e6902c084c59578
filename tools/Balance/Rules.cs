using Newtonsoft.Json.Linq;

namespace Zorvane.Balance;

/// <summary>The rules of a classic game, or of a level that has been lost a number of times.</summary>
sealed class Rules
{
    static readonly IRemoteConfig config = new Scripts.Installers.RemoteConfig();

    readonly NewGameLogicProvider? level;

    Rules() { }

    Rules(JToken design, GameLogic.GameMode mode, int lost)
    {
        Mode = mode;
        PreviousLosses = lost;

        level = design["config"]!.ToObject<NewGameLogicProvider>()!;
        level.Initialize(LostLevels.GetLevelId(lost), mode, levelConfigId: 0);
        if (level.DynamicLevelConfig is { } dynamicConfig)
        {
            var sequence = LostLevels.Sequences[dynamicConfig.Id!];
            var index = level.GetDynamicFigureSetIndex(lost, dynamicConfig, sequence);
            level.SetFigureSet(LostLevels.FigureSets[int.Parse(sequence[index])]);
        }

        FigureSet = level.GetFigureSet();
        Multiplier = level.GetScoreMultiplier();
        ScoreToWin = level.WinConditions.ScoreToWin;
        Goals = [.. (level.WinConditions.Collect ?? []).Select(static goal => (goal.Key, goal.Value))];
        StartBoard = CreateStartBoard(level);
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
    public bool IsWon(in BoardState board, int score) =>
        level is not null && score >= ScoreToWin && board.TotalRemaining == 0;

    public int GetPoints(int cells, int cleared, int streak)
    {
        // All kinds of regions score the same.
        var points = new ScoreChanging(Multiplier, config) { Placing = cells, Regions = cleared };
        if (points.IsMatching)
        {
            points.Combos = cleared - 1;
            points.Streak = streak;
        }
        return points.PointsSummary;
    }

    public List<AbstractFiguresProcessor> CreateFigureRules() => level?.CreateFigureRules() ?? [];

    /// <summary>Returns the number of the tile's goal, starting from 1, or 0 for none.</summary>
    public int GetGoalNumber(int tile) => Array.FindIndex(Goals, goal => goal.Tile == tile) + 1;

    BoardState CreateStartBoard(NewGameLogicProvider level)
    {
        var board = new BoardState();
        foreach (var (i, (_, amount)) in Goals.Index()) board.AddGoal(i + 1, amount);

        foreach (var (i, tiles) in level.BoardStart.Layout.TilesInSockets.Index())
        {
            var row = Grid.Side - 1 - i / Grid.Side;   // the layout starts at the top
            var cell = Grid.IndexOf(new(i % Grid.Side, row));
            foreach (var tile in tiles.Values) board.AddTile(tile, cell, GetGoalNumber(tile.Id));
        }
        return board;
    }
}
