namespace Zorvane.Playing;

/// <summary>
/// Opens games from the lobby as if they had been played up to a given board. The board is written in rows from top to
/// bottom: "." is an empty cell, "#" a plain tile, a digit a gem.
/// </summary>
public static class PreparedGame
{
    public static string EmptyBoard { get; } = string.Join('\n', Enumerable.Repeat(".........", 9));

    public static void OpenClassic(int score, string board, params string[] figures)
    {
        var state = Prepare(new() { Score = score }, board, figures);
        Scene.Container.Resolve<ISavedValue<GameStateVexo>>().SetValue(state);
        Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: false, ScreenNames.LobbyScreen);
    }

    /// <summary>Opens one of the <see cref="SampleLevels"/>. The state holds the progress towards its goals.</summary>
    public static void OpenLevel(string name, GameStateVexo state, string board, params string[] figures) =>
        OpenLevel(name, gems: null, state, board, figures);

    /// <param name="gems">The gems of an event, or null for those that ship with the game.</param>
    public static void OpenLevel(
        string name, GemsConfig? gems, GameStateVexo state, string board, params string[] figures)
    {
        var intent = Scene.Container.Resolve<SampleLevels>().CreateIntent(name, ScreenNames.LobbyScreen);
        intent.GemsConfig = gems;
        intent.Info!.GameLogicComponentsProvider.SaveLevelIdentity();
        intent.State!.SetValue(Prepare(state, board, figures));
        ZorvaneNavigation.Instance!.PushNewGameWithoutAD(intent);
    }

    /// <summary>Sets the all-time best score and those of the given periods. The others stay as they are.</summary>
    public static void SetBestScores(
        long allTime, long? today = null, long? week = null, long? month = null, long? year = null)
    {
        long?[] periods = [today, week, month, year];
        SavesManager.UserInfo.ChangeValue(user =>
        {
            user.MaxScore = allTime;
            user.CountOfGames = 1;
        });
        SavesManager.StatsInfo.ChangeValue(stats =>
        {
            stats.ResetScoresForPeriods();
            foreach (var (record, best) in stats.GetScoresSorted().Zip(periods)) record.Score = best ?? record.Score;
        });
    }

    static GameStateVexo Prepare(GameStateVexo state, string board, string[] figures)
    {
        var rows = board.Split('\n');
        var width = rows[0].Length;
        var height = rows.Length;

        var tiles = new BaseTileData?[width, height];
        for (var x = 0; x < width; x++)
        {
            for (var y = 0; y < height; y++) tiles[x, y] = CreateTile(rows[^(y + 1)][x]);
        }

        state.FieldData = new(new(width, height), tiles);
        state.figures = [.. figures.Select(static shape => new FigureItem(0, shape))];
        state.HasGameStarted = true;
        return state;
    }

    static BaseTileData? CreateTile(char symbol) => symbol switch
    {
        '.' => null,
        '#' => new SimpleTileData(),
        _ => new GemTileData { Id = symbol - '0' },
    };
}
