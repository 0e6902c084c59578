/// <summary>The challenge of a calendar day, with the parameters of its game.</summary>
public sealed record DailyChallenge(DateTime Date, long Id, GameInfo Info);
