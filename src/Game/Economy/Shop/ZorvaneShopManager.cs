namespace Zorvane.Scripts.Managers;

/// <summary>Opens the shop.</summary>
public sealed class ZorvaneShopManager(IShopScreenIAPService service, INavigation navigation)
{
    public bool UserIsPayer => service.UserIsPayer;
    public string? LiveOpsConfigRef => service.LiveOpsShopConfigRef;

    /// <summary>
    /// Opens the shop, or returns the screen if it is already open. Its <see cref="UIScreenWithoutIntent.CloseTask"/>
    /// completes when the shop is closed.
    /// </summary>
    /// <param name="sourceScreenName">The screen that the player is coming from.</param>
    /// <param name="priceToReach">
    /// The price that the player needs coins for. The shop closes once they have bought enough.
    /// </param>
    /// <param name="gameType">The mode of the current game, as logged in analytics.</param>
    public ShopScreen OpenShopPopup(string sourceScreenName, int? priceToReach = null, string? gameType = null)
    {
        var openShop = navigation.Stack.OfType<ShopScreen>().FirstOrDefault();
        if (openShop is not null) return openShop;

        var intent = new ShopScreenIntent(service, sourceScreenName, priceToReach, gameType);
        return navigation.Push<ShopScreen, ShopScreenIntent>(intent, animated: true);
    }

    /// <summary>
    /// Opens the shop and waits until it is closed. Returns false if the screen that was on top before has closed too.
    /// </summary>
    public async Task<bool> VisitShop(string sourceScreenName, int? priceToReach, string? gameType)
    {
        var opener = navigation.Stack.LastOrDefault();
        await OpenShopPopup(sourceScreenName, priceToReach, gameType).CloseTask;
        return opener is null || opener.IsOpen();
    }
}
