/// <summary>The challenge of one calendar day, and what its game is played with.</summary>
public sealed record DailyChallenge(DateTime Date, long Id, GameInfo Info);
