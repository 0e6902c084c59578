/*
 * Checks how a move's counts become points and which localisation key a combo count selects. The
 * constructor loads known point values before each test builds its own move, so the expected sums
 * can be worked out by hand. The combo texts need their resources registered before they are
 * translated.
 */
using RemoteConfig = Zorvane.Scripts.Installers.RemoteConfig;

namespace Zorvane.Game.Tests;

public sealed class ScoreChangingTests : GameTest
{
    public ScoreChangingTests()
    {
        SDK.RemoteConfig.InitDefaultValues(
            """{ "reward_by_placing": 1, "reward_by_clearing": 10, "reward_by_combo": 5, "reward_by_streak": 2 }""");
    }

    [Fact]
    public void A_move_earns_points_for_its_tiles_clears_combos_and_streak()
    {
        ScoreChanging move = new(1, new RemoteConfig()) { Placing = 4, Rows = 2, Combos = 1, Streak = 2 };
        Assert.Equal(33, move.PointsSummary);   // 4 × 1 + 2 × 10 + 5 + 2 × 2
    }

    [Fact]
    public void The_mode_multiplier_applies_to_clears_but_not_to_placed_cells_or_extra_points()
    {
        ScoreChanging move = new(1.5f, new RemoteConfig()) { Placing = 4, Combos = 1, ExtraPoints = 3 };
        Assert.Equal(15, move.PointsSummary);   // 4 + 1.5 × 5, rounded to 8, + 3
    }

    /// <summary>
    /// One combo is worth 5, so the multipliers give 7.5 and 4.5, two exact halves. Rounding halves
    /// upwards would turn the second into 5.
    /// </summary>
    [Theory]
    [InlineData(1.5f, 8)]   // 7.5
    [InlineData(0.9f, 4)]   // 4.5
    public void Half_points_are_rounded_to_an_even_number(float multiplier, int points)
    {
        ScoreChanging combo = new(multiplier, new RemoteConfig()) { Combos = 1 };
        Assert.Equal(points, combo.PointsSummary);
    }

    /// <summary>
    /// The count leaves out the first clear, so 1 reads "2x" and 3 reads "4x". That pattern ends at
    /// 7, and 8 has the open-ended "7x+".
    /// </summary>
    [Theory]
    [InlineData(1, "2xCombo")]
    [InlineData(3, "4xCombo")]
    [InlineData(7, "7xCombo")]
    [InlineData(8, "7x+Combo")]
    public void Short_combos_have_texts_of_their_own_and_long_ones_share_them(int count, string text)
    {
        GameResources.Register();
        var key = FlavourTextLocalisationKeyProvider.GetComboKey(count);
        Assert.Equal($"Common/Labels/Flavor/{text}", key);
        Assert.NotEmpty(Localization.Translate(key));
    }

    [Fact]
    public void A_single_clear_has_no_combo_text()
    {
        GameResources.Register();
        var key = FlavourTextLocalisationKeyProvider.GetComboKey(0);
        Assert.Equal("", key);
        Assert.Equal("", Localization.Translate(key));
    }
}
