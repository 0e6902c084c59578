namespace Zorvane.Playing;

/// <summary>Games that were never played, for trying what is told of them. Nothing is read, kept or added.</summary>
public sealed class TestDummyCompletedGamesHistory : CompletedGamesHistory
{
    /// <param name="records">The newest first.</param>
    public TestDummyCompletedGamesHistory(IEnumerable<CompletedGamesHistoryRecord> records) : base([]) => History = [.. records];

    public override void Initialize() { }
}
