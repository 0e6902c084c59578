/*
 * Checks which bonus level follows the last one won, and how levels obtain their figure sets. Bank
 * builds levels that have only a number, so each test adds just the configuration it needs.
 */
namespace Zorvane.Game.Tests;

/// <summary>The order of the bonus levels, and the figure sets that they use.</summary>
public sealed class BonusLevelOrderTests : GameTest
{
    static ZorvaneBonusLevelsData Bank(params int[] numbers)
    {
        var levels = numbers.Select(static number => new Level<IGameLogicComponentsProvider> { Number = number });
        return new(new() { Levels = [.. levels] });
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(7, 8)]
    [InlineData(20, 21)]
    [InlineData(40, 21)]   // there used to be more levels
    public void The_next_level_number_is_at_most_one_past_the_last_level(int won, int expected)
    {
        // The levels are 1 to 20. After 7 wins the next is 8; after 40 wins the count is limited
        // to 20, so the next is 21, one past the end.
        Assert.True(Bank([.. Enumerable.Range(1, 20)]).TryGetNextLevelNumber(won, out var next));
        Assert.Equal(expected, next);
    }

    [Fact]
    public void Without_levels_there_is_no_next_one() => Assert.False(Bank().TryGetNextLevelNumber(0, out _));

    [Fact]
    public void Levels_without_their_own_figure_sets_use_those_of_the_file()
    {
        ZorvaneConfig.FiguresSetByLevel[] own = [new()];
        // The arrays differ in length, so the final comparison can tell them apart.
        ZorvaneConfig.FiguresSetByLevel[] shared = [new(), new()];
        var bank = Bank(1, 2).Data;
        bank.Config.FiguresSetsArray = shared;
        bank.Levels[0].Config = new NewGameLogicProvider { FiguresSetsArray = own };
        bank.Levels[1].Config = new NewGameLogicProvider();

        BonusLevelsBanksConfigLoader.Complete(bank);
        var usedSets = bank.Levels.Select(static level => ((NewGameLogicProvider)level.Config!).FiguresSetsArray);
        Assert.Equal([own, shared], usedSets);
    }
}
