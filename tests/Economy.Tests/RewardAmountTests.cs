/*
 * Checks the amounts behind rewards: coins for finished games, the size category of a reward, and
 * the merging of level rewards. Game rewards pass through three steps of GameRewardsController: a
 * pending reward is added for a mode, prepared to obtain its amounts, and collected. Tests that
 * change the configured amounts set their overrides before the game starts and the economy is
 * activated.
 */
using GameMode = Zorvane.Scripts.Game.GameLogic.GameMode;
using ScoreType = Zorvane.Scripts.Game.ScoreInfo.ScoreType;

namespace Zorvane.Game.Tests;

/// <summary>How much players receive for finished games and levels.</summary>
public sealed class RewardAmountTests : GameTest
{
    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;

    /// <summary>
    /// The helper is resolved from the scene's container, so the program has to be started first.
    /// </summary>
    void StartWithActiveEconomy()
    {
        Program.Start();
        Scene.Container.Resolve<IEconomyInitializeHelper>().ActivateEconomy();
    }

    [Fact]
    public void Each_result_earns_its_configured_coins()
    {
        // The nine amounts all differ, so a result that reads the wrong key shows up as a wrong
        // number.
        SDK.RemoteConfig.SetLocalOverrides("""
            { "coin_reward_for_classic_no_high_score": 1, "coin_reward_for_classic_daily_high_score": 2,
              "coin_reward_for_classic_weekly_high_score": 3, "coin_reward_for_classic_monthly_high_score": 4,
              "coin_reward_for_classic_yearly_high_score": 5, "coin_reward_for_classic_all_time_high_score": 6,
              "coin_reward_for_dc_win": 7, "coin_reward_for_journey_win": 8, "coin_reward_for_journey_lose": 9 }
            """);
        var rewards = OpenGameWithRewards();

        Assert.Equal([1], Earn(GameMode.Classic, GameEndReason.Lose));
        Assert.Equal([2], Earn(GameMode.Classic, GameEndReason.Lose, ScoreType.Today));
        Assert.Equal([3], Earn(GameMode.Classic, GameEndReason.Lose, ScoreType.ThisWeek));
        Assert.Equal([4], Earn(GameMode.Classic, GameEndReason.Lose, ScoreType.ThisMonth));
        Assert.Equal([5], Earn(GameMode.Classic, GameEndReason.Lose, ScoreType.ThisYear));
        Assert.Equal([6], Earn(GameMode.Classic, GameEndReason.Lose, ScoreType.AllTime));
        Assert.Equal([7], Earn(GameMode.DailyChallenge, GameEndReason.Win));
        // No amount is configured for a lost daily challenge, and the result is no reward at all
        // rather than one of zero coins.
        Assert.Empty(Earn(GameMode.DailyChallenge, GameEndReason.Lose));
        Assert.Equal([8], Earn(GameMode.Journey, GameEndReason.Win));
        Assert.Equal([9], Earn(GameMode.Journey, GameEndReason.Lose));

        // Runs one result through all three steps and returns the prepared amounts. Collecting at
        // the end matters: a reward left pending would be returned again for the next result of
        // the same mode.
        long[] Earn(GameMode mode, GameEndReason end, ScoreType beatenRecord = ScoreType.None)
        {
            // Written on each call, so a record from the previous call does not carry over. With
            // None, a lost classic game earns the 1 coin for no high score.
            Player.Game.scoringController.LastBeatenScoreType = beatenRecord;
            Add(rewards, mode, end);
            long[] earned = [.. rewards.PreparePendingGameModeReward(mode).Select(static reward => reward.Amount)];
            rewards.CollectGameModeReward(mode);
            return earned;
        }
    }

    [Fact]
    public void The_coins_for_a_game_stay_the_same_until_the_next_game_of_its_mode_pays_them()
    {
        SDK.RemoteConfig.SetLocalOverrides(
            """{ "coin_reward_for_journey_win": 8, "coin_reward_for_journey_lose": 9 }""");
        var rewards = OpenGameWithRewards();
        // The win is added first and fixes the amount at 8. The loss added after it must neither
        // replace it with 9 nor raise it to 17.
        Add(rewards, GameMode.Journey, GameEndReason.Win);
        Add(rewards, GameMode.Journey, GameEndReason.Lose);

        // Preparing does not use up the reward, so the second attempt yields the same 8 coins.
        for (var attempt = 1; attempt <= 2; attempt++)   // the program could be killed before the coins are paid
        {
            Assert.Equal(8, Assert.Single(rewards.PreparePendingGameModeReward(GameMode.Journey)).Amount);
        }
    }

    /// <summary>
    /// The controller belongs to a running game, so a classic game is opened even for tests about
    /// other modes.
    /// </summary>
    GameRewardsController OpenGameWithRewards()
    {
        StartWithActiveEconomy();
        RunningGame.OpenClassic();
        Host.Run(1);
        return Player.Game.GameRewardsController;
    }

    /// <summary>
    /// The mode is passed separately from the game, which lets one open classic game stand in for
    /// journey and daily challenge results.
    /// </summary>
    static void Add(GameRewardsController rewards, GameMode mode, GameEndReason end) =>
        rewards.AddPendingGameModeReward(mode, new(Player.Game, end), GameRewardsController.GetCoinsRewardMoment());

    [Theory]
    [InlineData(2, RewardAmountType.Small)]
    [InlineData(20, RewardAmountType.Medium)]
    [InlineData(50, RewardAmountType.Big)]
    public void The_size_of_a_reward_is_relative_to_the_configured_rewards_of_its_kind(
        int amount, RewardAmountType size)
    {
        StartWithActiveEconomy();
        // The category depends on the other configured coin rewards, so changing the default
        // configuration can move 2, 20 or 50 into another one.
        Assert.Equal(size, Economy.GetRewardAmountType(new CoinsData(amount)));

        // No rewards with tokens are configured.
        Assert.Equal(RewardAmountType.Medium, Economy.GetRewardAmountType(new RotatePowerUpData(amount)));
    }

    [Fact]
    public void Level_rewards_of_the_same_type_are_added_up()
    {
        StartWithActiveEconomy();

        LevelReward[] rewards =
        [
            new() { Type = "coins", Amount = 5 },
            new() { Type = "row_clear", Amount = 1 },
            new() { Type = "coins", Amount = 7 },
            new() { Type = "submarines", Amount = 3 },   // unknown
        ];
        // The two coin entries become one reward of 12 in the place of the first, row_clear
        // becomes an Arrow reward, and the unknown type is dropped without an error.
        var created = new ProgressionEventRewardFactory(rewards).CreateRewards();

        Assert.Equal(
            [(RewardType.Coins, 5 + 7), (RewardType.Arrow, 1)],
            created.Select(static reward => (reward.RewardType, reward.Amount)));
    }
}
