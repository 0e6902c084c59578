namespace Zorvane.Balance;

/// <summary>Plays like the average player, but less carefully.</summary>
sealed class CasualPlayer(Random random) : AveragePlayer(random, carelessness: 90);
