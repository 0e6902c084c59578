using RemoteConfig = Zorvane.Scripts.Installers.RemoteConfig;

namespace Zorvane.Game.Tests;

public sealed class ScoreChangingTests : GameTest
{
    [Theory]
    [InlineData(1, 4, 2, 1, 2, 0, 33)]
    [InlineData(1.5f, 4, 0, 0, 0, 0, 4)]
    [InlineData(1.5f, 0, 0, 1, 0, 3, 11)]   // 7.5 is rounded to the even 8
    [InlineData(0.9f, 0, 0, 1, 0, 0, 4)]    // 4.5 is rounded to the even 4
    public void The_mode_multiplier_applies_to_clears_but_not_to_placed_cells(
        float multiplier, int placed, int rows, int combos, int streak, int extra, int expected)
    {
        SDK.RemoteConfig.InitDefaultValues(
            """{ "reward_by_placing": 1, "reward_by_clearing": 10, "reward_by_combo": 5, "reward_by_streak": 2 }""");
        var score = new ScoreChanging(multiplier, new RemoteConfig())
        {
            Placing = placed, Rows = rows, Combos = combos, Streak = streak, ExtraPoints = extra,
        };
        Assert.Equal(expected, score.PointsSummary);
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "2x")]
    [InlineData(3, "4x")]
    [InlineData(7, "7x")]
    [InlineData(8, "7x+")]
    public void Short_combos_have_texts_of_their_own_and_long_ones_share_them(int count, string expected)
    {
        GameResources.Register();
        var hasText = expected.Length > 0;

        var key = FlavourTextLocalisationKeyProvider.GetComboKey(count);

        Assert.Equal(hasText ? $"Common/Labels/Flavor/{expected}Combo" : "", key);
        Assert.Equal(hasText, Localization.Translate(key).Length > 0);
    }
}
