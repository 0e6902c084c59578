namespace Zorvane.Scripts.Managers;

/// <summary>Leads the player to the shop.</summary>
public sealed class ZorvaneShopManager(IShopScreenIAPService service, INavigation navigation)
{
    public bool UserIsPayer => service.UserIsPayer;
    public string? LiveOpsConfigRef => service.LiveOpsShopConfigRef;

    /// <summary>Opens the shop, or gives the open one. Its <see cref="UIScreenWithoutIntent.CloseTask"/> ends when it closes.</summary>
    /// <param name="sourceScreenName">Where the player comes from.</param>
    /// <param name="priceToReach">The coins that the player needs; the shop closes by itself once they are there.</param>
    /// <param name="gameType">The game on the screen, as analytics name it.</param>
    public ShopScreen OpenShopPopup(string sourceScreenName, int? priceToReach = null, string? gameType = null) =>
        navigation.Stack.OfType<ShopScreen>().FirstOrDefault()
        ?? navigation.Push<ShopScreen, ShopScreenIntent>(new(service, sourceScreenName, priceToReach, gameType), animated: true);

    /// <summary>The same, until the player is back. False when something has led him away from where he came from.</summary>
    public async Task<bool> VisitShop(string sourceScreenName, int? priceToReach, string? gameType)
    {
        var opener = navigation.Stack.LastOrDefault();
        await OpenShopPopup(sourceScreenName, priceToReach, gameType).CloseTask;
        return opener is null || opener.IsOpen();
    }
}
