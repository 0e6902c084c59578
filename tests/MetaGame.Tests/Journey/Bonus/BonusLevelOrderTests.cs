namespace Zorvane.Game.Tests;

/// <summary>Which bonus level follows, and what the levels are played with.</summary>
public sealed class BonusLevelOrderTests : GameTest
{
    static ZorvaneBonusLevelsData Bank(params int[] numbers) =>
        new(new() { Levels = [.. numbers.Select(static number => new Level<IGameLogicComponentsProvider> { Number = number })] });

    [Theory]
    [InlineData(0, 1)]
    [InlineData(7, 8)]
    [InlineData(20, 21)]
    [InlineData(40, 21)]   // there were more levels once
    public void The_level_after_the_highest_win_is_next_and_after_the_last_one_none(int won, int expected)
    {
        Assert.True(Bank([.. Enumerable.Range(1, 20)]).TryGetNextLevelNumber(won, out var next));
        Assert.Equal(expected, next);
    }

    [Fact]
    public void Without_levels_none_is_next() => Assert.False(Bank().TryGetNextLevelNumber(0, out _));

    [Fact]
    public void Levels_keep_figures_of_their_own_and_take_those_of_their_file_otherwise()
    {
        ZorvaneConfig.FiguresSetByLevel[] own = [new()], shared = [new(), new()];
        var bank = Bank(1, 2).Data;
        bank.Config.FiguresSetsArray = shared;
        bank.Levels[0].Config = new NewGameLogicProvider { FiguresSetsArray = own };
        bank.Levels[1].Config = new NewGameLogicProvider();
        BonusLevelsBanksConfigLoader.Complete(bank);
        Assert.Equal([own, shared], bank.Levels.Select(static level => ((NewGameLogicProvider)level.Config!).FiguresSetsArray));
    }
}
