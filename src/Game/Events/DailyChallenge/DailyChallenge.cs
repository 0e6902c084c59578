/// <summary>The daily challenge for a date, with the parameters of its game.</summary>
public sealed record DailyChallenge(DateTime Date, long Id, GameInfo Info);
