namespace Zorvane.Playing;

/// <summary>A history of made-up games for testing statistics. Nothing is loaded, saved or added.</summary>
public sealed class TestDummyCompletedGamesHistory : CompletedGamesHistory
{
    /// <param name="records">The games, newest first.</param>
    public TestDummyCompletedGamesHistory(IEnumerable<CompletedGamesHistoryRecord> records) : base([]) =>
        History = [.. records];

    public override void Initialize() { }
}
