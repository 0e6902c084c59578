namespace Zorvane.Game.Tests;

public sealed class GemTests : GameTest
{
    static GemsConfig Shipped => ZorvaneDailyChallengeGemsHolder.GetGemsConfig();

    /// <summary>The gems of an event. Only the one for January is complete.</summary>
    static GemsConfig MakeEventGems() => new()
    {
        gemBaseTemplate = Shipped.gemBaseTemplate,
        inGame = Shipped.largeGem,
        monthGems = [Shipped.monthGems[6], Shipped.monthGems[7] with { gemShapeConfig = null }],
        inGameCustomGems = [new(null, Shipped.monthGems[3].gemColourConfig)],
    };

    [Fact]
    public void Gems_missing_from_an_event_fall_back_to_the_shipped_ones()
    {
        var gems = MakeEventGems();

        var complete = gems.CreateInGameGem(1, null, addSocket: false);
        Assert.Equal(AppearanceOf(Shipped.largeGem, Shipped.monthGems[6]), AppearanceOf(complete));
        Assert.All([2, 3], month =>
        {
            var shipped = Shipped.CreateInGameGem(month, null, addSocket: false);
            var incomplete = gems.CreateInGameGem(month, null, addSocket: false);
            Assert.Equal(AppearanceOf(shipped), AppearanceOf(incomplete));
        });
    }

    [Fact]
    public void A_month_can_have_a_special_gem_on_the_board()
    {
        var gems = MakeEventGems();
        gems.inGameCustomGems = [Shipped.monthGems[3]];
        var gem = gems.CreateInGameGem(1, null, addSocket: false);
        Assert.Equal(AppearanceOf(Shipped.monthGems[3].gemShapeConfig!, Shipped.monthGems[3]), AppearanceOf(gem));
    }

    [Fact]
    public void The_trophy_of_a_month_has_the_shape_and_colour_of_its_gem()
    {
        var trophy = ZorvaneDailyChallengeGemsHolder.CreateGemTemplate(
            new(2026, 3, 1), ZorvaneDailyChallengeGemsHolder.GemType.Monthly, parent: null);
        Assert.Equal(AppearanceOf(Shipped.monthGems[2].gemShapeConfig!, Shipped.monthGems[2]), AppearanceOf(trophy));
    }

    [Fact]
    public void The_goals_of_a_level_show_the_gems_of_its_event()
    {
        Program.Start();
        PreparedGame.OpenLevel("Gems", MakeEventGems(), new(), PreparedGame.EmptyBoard, "1");
        Host.Run(2);

        var goal = Scene.Find<TilesCollectCounterPanel>()!.GetTileCounter(1)!.GetInChildren<Gem>()!;
        Assert.Equal(AppearanceOf(Shipped.largeGem, Shipped.monthGems[6]), AppearanceOf(goal));
    }

    [Fact]
    public void A_hidden_gem_shows_only_its_socket()
    {
        var gem = Shipped.CreateInGameGem(3, null, addSocket: true);
        var before = VisibleParts(gem);

        gem.SetItemVisibility(false);
        gem.SetItemVisibility(false);
        Assert.Equal("Socket", Assert.Single(VisibleParts(gem)));

        gem.SetItemVisibility(true);
        Assert.Equal(before, VisibleParts(gem));
    }

    static string[] VisibleParts(Gem gem) => [.. gem.GetAllInChildren<Image>().Select(static image => image.Name)];
    static (Sprite?, Color) AppearanceOf(Gem gem) => (gem.baseLayer.Sprite, gem.baseLayer.Color);

    static (Sprite?, Color) AppearanceOf(GemShapeConfig shape, GemsConfig.GemConfig gem) =>
        (shape.baseLayer, gem.gemColourConfig!.baseLayer.colour);
}
