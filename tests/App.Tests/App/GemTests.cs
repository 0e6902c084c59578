/*
 * Checks which sprite and colour a gem gets from a GemsConfig, with the shipped config as the
 * reference. MakeEventGems builds an incomplete config, MakeGemOnBoard creates a gem from it, and
 * the two AppearanceOf methods reduce a gem or its config to a pair that can be compared. Other
 * tests follow the same gems to the monthly trophy and to the goals of a level.
 */
namespace Zorvane.Game.Tests;

public sealed class GemTests : GameTest
{
    const int January = 1;
    const int February = 2;
    const int March = 3;
    const int April = 4;
    const int July = 7;
    const int August = 8;

    static GemsConfig Shipped => ZorvaneDailyChallengeGemsHolder.GetGemsConfig();
    /// <summary>
    /// Months count from 1 and the list from 0, so March, month 3, is at index 2.
    /// </summary>
    static GemsConfig.GemConfig ShippedGem(int month) => Shipped.monthGems[month - 1];

    /// <summary>The gems of an event. Only January's is complete: it is large and has July's colour.</summary>
    static GemsConfig MakeEventGems() => new()
    {
        gemBaseTemplate = Shipped.gemBaseTemplate,
        inGame = Shipped.largeGem,
        monthGems = [ShippedGem(July), ShippedGem(August) with { gemShapeConfig = null }],
        inGameCustomGems = [ShippedGem(April) with { gemShapeConfig = null }],
    };

    static Gem MakeGemOnBoard(GemsConfig gems, int month) =>
        gems.CreateInGameGem(month, container: null, addSocket: false);

    [Fact]
    public void Gems_missing_from_an_event_fall_back_to_the_shipped_ones()
    {
        var gems = MakeEventGems();

        // The event's first month gem supplies the colour and its inGame shape the sprite. The
        // event's custom gem for January has no shape and is therefore passed over.
        Assert.Equal(AppearanceOf(Shipped.largeGem, ShippedGem(July)), AppearanceOf(MakeGemOnBoard(gems, January)));
        // August's colour is in the event's list but its shape is missing, so the whole gem is the
        // shipped one for February, including its colour.
        Assert.Equal(
            AppearanceOf(MakeGemOnBoard(Shipped, February)), AppearanceOf(MakeGemOnBoard(gems, February)));
        // The event lists two months, so there is no entry for the third.
        Assert.Equal(AppearanceOf(MakeGemOnBoard(Shipped, March)), AppearanceOf(MakeGemOnBoard(gems, March)));
    }

    [Fact]
    public void A_month_can_have_a_special_gem_on_the_board()
    {
        var special = ShippedGem(April);
        var gems = MakeEventGems();
        // This custom gem has a shape, so it takes precedence over both the large shape and July's
        // colour.
        gems.inGameCustomGems = [special];

        var gem = MakeGemOnBoard(gems, January);
        Assert.Equal(AppearanceOf(special.gemShapeConfig!, special), AppearanceOf(gem));
    }

    [Fact]
    public void The_trophy_of_a_month_has_the_shape_and_colour_of_its_gem()
    {
        var trophy = ZorvaneDailyChallengeGemsHolder.CreateGemTemplate(
            new(2026, March, 1), ZorvaneDailyChallengeGemsHolder.GemType.Monthly, parent: null);

        Assert.Equal(AppearanceOf(ShippedGem(March).gemShapeConfig!, ShippedGem(March)), AppearanceOf(trophy));
    }

    [Fact]
    public void The_goals_of_a_level_show_the_gems_of_its_event()
    {
        Program.Start();
        PreparedGame.OpenLevel("Gems", MakeEventGems(), new(), PreparedGame.EmptyBoard, "1");
        Host.Run(2);

        // The counter is found by the number of the month, but its gem must come from the event: a
        // shipped January gem would look different.
        var goal = Scene.Find<TilesCollectCounterPanel>()!.GetTileCounter(January)!.GetInChildren<Gem>()!;
        Assert.Equal(AppearanceOf(Shipped.largeGem, ShippedGem(July)), AppearanceOf(goal));
    }

    [Fact]
    public void A_hidden_gem_shows_only_its_socket()
    {
        var gem = Shipped.CreateInGameGem(March, container: null, addSocket: true);
        var before = VisibleParts(gem);

        gem.SetItemVisibility(false);
        // Hiding a hidden gem must not change what is shown again later, as it would if the second
        // call recorded the hidden parts as the normal state.
        gem.SetItemVisibility(false);
        Assert.Equal("Socket", Assert.Single(VisibleParts(gem)));

        gem.SetItemVisibility(true);
        Assert.Equal(before, VisibleParts(gem));
    }

    static string[] VisibleParts(Gem gem) => [.. gem.GetAllInChildren<Image>().Select(static image => image.Name)];

    static (Sprite? Shape, Color Colour) AppearanceOf(Gem gem) => (gem.baseLayer.Sprite, gem.baseLayer.Color);

    /// <summary>
    /// Takes the shape separately because a gem may combine the large shape with the colour of a
    /// month. The gem must have a colour config.
    /// </summary>
    static (Sprite? Shape, Color Colour) AppearanceOf(GemShapeConfig shape, GemsConfig.GemConfig gem) =>
        (shape.baseLayer, gem.gemColourConfig!.baseLayer.colour);
}
