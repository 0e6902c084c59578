namespace Zorvane.Balance;

/// <summary>Plays like the average player, but looks less closely.</summary>
sealed class CasualPlayer(Random random) : AveragePlayer(random, carelessness: 90);
