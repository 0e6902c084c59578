using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

/// <summary>The warnings that a designer gets about goals that are missing or cannot be reached.</summary>
public sealed class GoalValidatorTests : LevelStorageTest
{
    const int Gem = 4;
    const int Bush = 100;

    /// <param name="laid">How many cells of the board contain a tile of the first goal.</param>
    /// <param name="chance">The average number of gems in each new bank.</param>
    /// <param name="weight">The selection weight of these gems.</param>
    static NewGameLogicProvider Level(
        int score, Dictionary<int, int> goals, int laid = 0, float chance = 0, int weight = 1)
    {
        var level = new NewGameLogicProvider
        {
            WinConditions = new() { ScoreToWin = score, Collect = goals },
            SpecialTilesChance = chance,
            TileProbabilities = [new(Gem, weight)],
        };
        var tile = TilesConfig.GetTileById(goals.Keys.FirstOrDefault(Gem))!;
        var cells = Enumerable.Range(0, 81).Select(index => index < laid ? new SocketTiles().SetTile(tile) : new());
        level.BoardStart.Layout = new(cells);
        return level;
    }

    [Fact]
    public void Missing_and_unreachable_goals_are_reported()
    {
        Start();
        Assert.Contains("won immediately", GoalValidator.FindProblem(Level(score: 0, [])));
        Assert.Null(GoalValidator.FindProblem(Level(score: 50, [])));

        Dictionary<int, int> threeGems = new() { [Gem] = 3 };
        Assert.Null(GoalValidator.FindProblem(Level(score: 50, threeGems, laid: 3)));
        Assert.Contains("Gem ID: 4", GoalValidator.FindProblem(Level(score: 0, threeGems, laid: 2)));
        Assert.Null(GoalValidator.FindProblem(Level(score: 0, threeGems, laid: 3)));
        Assert.Null(GoalValidator.FindProblem(Level(score: 0, threeGems, chance: 0.5f)));
        Assert.Contains("Gem ID: 4", GoalValidator.FindProblem(Level(score: 0, threeGems, chance: 0.5f, weight: 0)));

        Dictionary<int, int> differentGems = new() { [Gem] = 3, [5] = 1 };
        Assert.Contains("Gem ID: 5", GoalValidator.FindProblem(Level(score: 0, differentGems, laid: 3)));

        Dictionary<int, int> threeApples = new() { [Bush] = 3 };
        // A bush bears more than one apple.
        Assert.Null(GoalValidator.FindProblem(Level(score: 0, threeApples, laid: 1)));

        NewGameLogicProvider unknownGoal = new() { WinConditions = new() { Collect = new() { [9999] = 3 } } };
        Assert.Contains("9999", GoalValidator.FindProblem(unknownGoal));
    }

    [Fact]
    public void All_levels_of_the_game_have_reachable_goals()
    {
        Start(Program.BuiltInServer.DesignerToken.Text);
        var banks = Editor.Resolve<IBankAPI>();
        var levels = Editor.Resolve<ILevelsAPI>();

        var examined = 0;
        foreach (var bank in Finish(banks.GetBanks(new())).Banks)
        {
            foreach (var (id, name, _) in Finish(banks.GetSingleBank(new(bank.Id, bank.BankType))).Levels)
            {
                var fault = GoalValidator.FindProblem(Finish(levels.GetLevel(new(id, bank.BankType))).config!);
                Assert.True(fault is null, $"{name}: {fault}");
                examined++;
            }
        }

        Assert.True(examined > 50, $"There are only {examined} levels");
    }
}
