namespace Zorvane.Game.Tests;

public sealed class GemTests : GameTest
{
    static GemsConfig Shipped => ZorvaneDailyChallengeGemsHolder.GetGemsConfig();

    /// <summary>An event with a gem for January, only a colour for February, and nothing for later months.</summary>
    static GemsConfig MakeEvent() => new()
    {
        gemBaseTemplate = Shipped.gemBaseTemplate,
        inGame = Shipped.largeGem,
        monthGems = [Shipped.monthGems[6], Shipped.monthGems[7] with { gemShapeConfig = null }],
        inGameCustomGems = [new(null, Shipped.monthGems[3].gemColourConfig)],
    };

    [Fact]
    public void Gems_missing_from_an_event_fall_back_to_the_shipped_ones()
    {
        var gems = MakeEvent();
        Assert.Equal(Look(Shipped.largeGem, Shipped.monthGems[6]), Look(gems.CreateInGameGem(1, null, addSocket: false)));
        Assert.All([2, 3], month =>
            Assert.Equal(Look(Shipped.CreateInGameGem(month, null, false)), Look(gems.CreateInGameGem(month, null, false))));
    }

    [Fact]
    public void A_hidden_gem_shows_only_its_socket()
    {
        var gem = Shipped.CreateInGameGem(3, null, addSocket: true);
        var before = Shown(gem);
        gem.SetItemVisibility(false);
        gem.SetItemVisibility(false);
        Assert.Equal("Socket", Assert.Single(Shown(gem)));
        gem.SetItemVisibility(true);
        Assert.Equal(before, Shown(gem));
    }

    static string[] Shown(Gem gem) => [.. gem.GetAllInChildren<Image>().Select(static image => image.Name)];
    static (Sprite?, Color) Look(Gem gem) => (gem.baseLayer.Sprite, gem.baseLayer.Color);
    static (Sprite?, Color) Look(GemShapeConfig shape, GemsConfig.GemConfig gem) =>
        (shape.baseLayer, gem.gemColourConfig!.baseLayer.colour);
}
