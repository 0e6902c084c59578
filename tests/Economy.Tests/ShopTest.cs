using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Base class for tests that buy coins in the shop.</summary>
public abstract class ShopTest : GameTest
{
    protected const int InitialCoins = 200;

    /// <summary>The coins in the largest pack, which is the one that the tests buy.</summary>
    protected const int PackCoins = 3500;

    protected static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;
    protected static long Coins => Economy.GetItemAmount<CoinsData>();

    /// <summary>The reason that the popup for a failed purchase shows, or null if it is not open.</summary>
    protected static string? FailureReason =>
        (RunningGame.CurrentScreen as ShopPurchaseFailedPopup)?.Intent!.Reason.ToString();

    protected void OpenShop(int? priceToReach = null)
    {
        Scene.Container.Resolve<ZorvaneShopManager>().OpenShopPopup("Test", priceToReach);
        Host.Run(2);
    }

    /// <summary>Clicks the price of a pack and returns the payment sheet of the store.</summary>
    protected StoreSheet OpenPaymentSheet()
    {
        Player.Click("Buy");
        return Scene.Find<StoreSheet>()!;
    }

    protected void BuyPack()
    {
        OpenPaymentSheet().OnBuy();
        Host.Run(4);
    }

    /// <summary>Pays for a pack. From then on, the server fails to verify payments.</summary>
    protected void BuyPackWithoutVerification()
    {
        var sheet = OpenPaymentSheet();
        Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", Faults.Status(500));
        sheet.OnBuy();
        Host.Run(0.5);
    }
}
