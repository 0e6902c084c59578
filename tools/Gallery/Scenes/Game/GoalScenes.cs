namespace Zorvane.Gallery.Scenes;

/// <summary>Best scores, goals, combos and streaks in a game.</summary>
static class GoalScenes
{
    /// <summary>Drops the first figure into the gap in row 5, counted from the bottom.</summary>
    const string FirstMove = "hold 1 d5; wait 0.1; release";

    /// <summary>Drops the second figure into the gap in row 4.</summary>
    const string SecondMove = "hold 2 e4; wait 0.1; release";

    const string Series = """
        picture 0; wait 0.05; picture 1; wait 0.05; picture 2; wait 0.1; picture 3; wait 0.2; picture 4
        wait 0.3; picture 5; wait 0.6; picture 6
        """;

    const string Cross = """
        ...###...
        ...###...
        ...###...
        ....#....
        ###...###
        ...###...
        ...###...
        ...###...
        ...###...
        """;

    const string TwoRows = """
        .........
        .........
        .........
        .........
        #1#...#9#
        ##1#.#9##
        .........
        .........
        .........
        """;

    /// <summary>A new game shows the score to beat.</summary>
    [Demo("goals/start", Script = $"wait 0.9; picture popup; wait 0.2; {Series}")]
    static void Start()
    {
        PreparedGame.SetBestScores(allTime: 2480, 60, 85, 110, 900);
        RunningGame.OpenClassic();
    }

    /// <summary>The first game, when there is no score to beat yet.</summary>
    [Demo("goals/first", Script = "wait 2.5; picture start; play 1; picture 1; play well 8; picture 9")]
    static void First() => RunningGame.OpenClassic();

    /// <summary>Each move beats another best score, from today's to the all-time one.</summary>
    [Demo("goals/periods", Script = """
        wait 2.5; picture before; play 1; wait 0.4; picture today
        play 1; wait 0.4; picture week; play 1; wait 0.4; picture month
        play 1; wait 0.4; picture year; play 1; wait 0.4; picture all-time; wait 1; picture after
        """)]
    static void Periods()
    {
        PreparedGame.SetBestScores(allTime: 72, 61, 63, 65, 68);
        PreparedGame.OpenClassic(score: 60, PreparedGame.EmptyBoard, "11", "11", "11");
    }

    /// <summary>Four regions are cleared at once, which also beats the best scores of the week and the month.</summary>
    [Demo("goals/record", Script = $"wait 2.5; picture before; {FirstMove}; {Series}")]
    static void Record() => PlayClassic(score: 70, Cross, "111", "1", "11");

    /// <summary>The same move as in the previous demo, but here it beats the all-time best score.</summary>
    [Demo("goals/all-time", Script = $"wait 2.5; picture before; {FirstMove}; {Series}")]
    static void AllTime() => PlayClassic(score: 2400, Cross, "111", "1", "11");

    /// <summary>The score reaches a million.</summary>
    [Demo("goals/million", Script = $"""
        wait 2.5; picture before; {FirstMove}; wait 0.15; picture 0; wait 0.6; picture 1
        """)]
    static void Million()
    {
        PreparedGame.SetBestScores(allTime: 12_000_000, 60, 85, 110, 1_000_000);
        PreparedGame.OpenClassic(score: 999_900, Cross, "111", "1", "11");
    }

    [Demo("goals/combo", Script = $"wait 2.5; {FirstMove}; {Series}")]
    static void Combo() => PlayClassic(score: 3000, Cross, "111", "1", "11");

    /// <summary>Two clears in consecutive moves.</summary>
    [Demo("goals/streak", Script = $"wait 2.5; {FirstMove}; wait 0.3; picture first; {SecondMove}; {Series}")]
    static void Streak() => PlayClassic(score: 3000, TwoRows.Replace('1', '#').Replace('9', '#'), "111", "1", "11");

    /// <summary>Every move shows the next kind of score popup, at the left edge of the board.</summary>
    [Demo("goals/popups", Script = """
        wait 2.5; play 1; wait 0.4; picture today; play 1; wait 0.4; picture week; play 1; wait 0.4; picture month
        play 1; wait 0.4; picture year; play 1; wait 0.4; picture all-time
        play 1; picture combo; play 1; picture streak
        """)]
    static void Popups()
    {
        DebugOptions.DebugScoreChangingInLoop.Value = true;
        PlayClassic(score: 70, PreparedGame.EmptyBoard, "1", "1", "1");
    }

    /// <summary>The player drags the strip of best scores, and it returns to its position.</summary>
    [Demo("goals/bests", Script = """
        wait 2.5; picture before; press 540,218; move 540,240; wait 0.05
        move 540,260; picture dragged; move 540,300; picture further
        release; picture 0
        wait 0.1; picture 1; wait 0.2; picture 2; wait 0.9; picture 3; wait 0.2; picture 4; wait 0.5; picture 5
        """)]
    static void Bests() => PlayClassic(score: 70, Cross, "111", "1", "11");

    /// <summary>Gems fly to their counters. The second move wins the level.</summary>
    [Demo("goals/collect", Script = $"""
        wait 2.5; click Continue; wait 0.6; {FirstMove}; {Series}
        {SecondMove}; wait 0.1; picture 7; wait 0.2; picture 8; wait 0.2; picture 9; wait 0.3; picture 10
        """)]
    static void Collect() =>
        PreparedGame.OpenLevel("Gems", new() { TilesCollect = { [1] = 8, [9] = 9 } }, TwoRows, "111", "1", "11");

    /// <summary>The score fills the progress bar up to the target, which wins the level.</summary>
    [Demo("goals/target", Script = $"wait 2.5; picture before; {FirstMove}; {Series}; wait 0.5; picture 7")]
    static void Target() =>
        PreparedGame.OpenLevel("Heart", new() { Score = 330 }, Cross, "111", "1", "11");

    /// <summary>A level with a score goal and a gem goal. Both have been reached after the second move.</summary>
    [Demo("goals/both", Script = $"""
        wait 2.5; click Continue; wait 0.6; picture before; {FirstMove}; {Series}
        {SecondMove}; wait 0.1; picture 7; wait 0.2; picture 8
        wait 0.2; picture 9; wait 0.3; picture 10; wait 1; picture 11
        wait 1; picture 12; wait 8; picture result
        """)]
    static void Both()
    {
        var board = TwoRows.Replace('1', '7').Replace('9', '7');
        PreparedGame.OpenLevel("Crown", new() { Score = 210, TilesCollect = { [7] = 7 } }, board, "111", "1", "11");
    }

    static void PlayClassic(int score, string board, params string[] figures)
    {
        PreparedGame.SetBestScores(allTime: 2480, 60, 85, 110, 900);
        PreparedGame.OpenClassic(score, board, figures);
    }
}
