namespace Zorvane.Scripts.LevelEditor;

/// <summary>The initial content of a new level, with an empty board and a low target score.</summary>
static class NewLevel
{
    const int Cells = 81;
    const int TargetScore = 100;

    public static NewGameLogicProvider CreateConfig() => new()
    {
        BoardStart = new() { Layout = new(Enumerable.Range(0, Cells).Select(static _ => new SocketTiles())) },
        WinConditions = new() { ScoreToWin = TargetScore },
        DynamicLevelConfig = new() { Id = "0", LoseThreshold = 1, LoseStep = 1, StartIndex = 0 },
    };
}
