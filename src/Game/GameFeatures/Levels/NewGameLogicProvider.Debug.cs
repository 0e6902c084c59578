/*
 * Fills this provider with random rules for a debug game: seed, classic figures, win conditions,
 * tile weights and starting tiles. The win conditions are set first because the tile weights
 * depend on the goals to collect, and the board then scatters only tiles that were given a weight.
 */
namespace Zorvane.Scripts.Managers.ProgressEvents.NewConfig;

public partial class NewGameLogicProvider
{
    const int GemKinds = 12;
    const int GoalCountLimit = 7;

    /// <summary>Generates a random level.</summary>
    public override void GenerateDebugConfig(GameLogic.ScoreMode mode)
    {
        var random = RandomExtensions.Random;
        Seed = random.Next(0, int.MaxValue);
        SetFigureSet(ZorvaneConfig.ClassicFigureSet);

        // Big tiles do not come with the figures, and those on the board may not be enough.
        var goals = TilesConfig.GetDebugTilesForGoals()
            .FindAll(static id => TilesConfig.GetTileTypeById(id) != TileType.Big);
        // The upper bound is exclusive: four goals give 1 to 3, and seven or more give 1 to 6.
        var goalsCount = random.Next(1, Math.Max(1, Math.Min(goals.Count, GoalCountLimit)));
        SpecialTilesChance = random.Next(1, 3);
        SpecialMultiplier = random.Next(1, 5) / 10f;

        WinConditions = new();
        var mustCollectTiles = mode switch
        {
            GameLogic.ScoreMode.TargetScore => false,
            GameLogic.ScoreMode.TilesCollect => true,
            _ => random.NextDouble() > 0.3f,
        };
        if (mustCollectTiles)
        {
            for (var i = 0; i < goalsCount; i++)
            {
                var goal = goals.PopRandomElement(random);
                WinConditions.Collect!.Add(goal, random.Next(1, 15));
            }
        }
        else
        {
            WinConditions.ScoreToWin = random.Next(40, 300);
        }

        // Goals weigh 10 against 1 to 4 for other tiles, so figures favour them. With a target
        // score, Collect is empty and no tile gets 10.
        TileProbabilities =
        [
            .. TilesConfig.GetDebugTileIds(GemKinds)
                .Select(id => new TileProbability(id, IsGoal(id) ? 10 : random.Next(1, 5))),
        ];

        BoardStart = new();
        foreach (var (id, _) in TileProbabilities)
        {
            var count = random.Next(0, 3);
            // Zero must be left out, because NewConfigNewGameProcessor throws for a count below 1.
            if (count > 0) BoardStart.GenerateTiles.Add(TilesConfig.GetTileById(id)!, count);
        }

        bool IsGoal(int id) => WinConditions.Collect!.ContainsKey(id);
    }
}
