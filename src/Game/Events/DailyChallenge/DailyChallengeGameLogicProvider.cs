/*
 * Configures a generated level entirely in its constructor, from a seed and one tile ID that
 * serves as both the starting gems and the goal.
 */
namespace Zorvane.Scripts.Managers;

/// <summary>The rules of a generated daily challenge: the player has to collect gem tiles.</summary>
public sealed class DailyChallengeGameLogicProvider : NewGameLogicProvider
{
    const float DcSpecialTilesChance = 0.88f;
    const int DcBlocksAmount = 6;
    const int GoalAmount = 10;

    /// <summary>
    /// GenerateGameInfo passes the day's ID and month: 12 March 2024 gives seed 240312 and tile 3.
    /// </summary>
    public DailyChallengeGameLogicProvider(int seed, int tileId)
    {
        Seed = seed;
        SpecialTilesChance = DcSpecialTilesChance;
        BoardStart.GenerateTiles.Add(TilesConfig.GetTileById(tileId)!, DcBlocksAmount);
        BoardStart.Symmetrical = true;
        WinConditions.Collect = new() { [tileId] = GoalAmount };
        TileProbabilities = [new(tileId, Weight: 1)];
        SetFigureSet(ZorvaneConfig.DailyChallengeFigureSet);
    }
}
