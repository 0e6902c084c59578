/// <summary>The level of one calendar day.</summary>
public sealed record DailyChallenge(DateTime Date, long Id);
