using Newtonsoft.Json;

namespace Corvantis.IAP;

/// <summary>
/// A simulated store for desktop systems. It shows prices and asks the player before each purchase, but accepts only
/// toy money. Purchases are kept in a file until the game confirms them.
/// </summary>
public sealed class DefaultStorePurchasing : IStorePurchasing, IStoreController
{
    [JsonObject(MemberSerialization.OptIn)]
    sealed record PriceListEntry(
        [property: JsonProperty("coins")] int Coins,
        [property: JsonProperty("price")] int Price);

    /// <summary>The products for sale, by id. Empty if the game's price list is missing.</summary>
    readonly Dictionary<string, PriceListEntry> priceList = LoadPriceList();
    /// <summary>The product ids of unconfirmed purchases, by transaction id.</summary>
    readonly Dictionary<string, string> openPurchases =
        JSON.DeserializeFromFile<Dictionary<string, string>>(FilePath, null) ?? [];
    readonly HashSet<string> reportedPurchases = [];

    IReadOnlyCollection<string> productIds = [];
    IStoreListener? listener;
    int initializations;

    static string FilePath => Path.Combine(Folders.Root, "store.json");

    public void Initialize(IStoreListener listener, IReadOnlyCollection<string> productIds) =>
        TaskExtensions.RunTask(async () =>
        {
            var initialization = ++initializations;
            await Time.NextFrame();
            if (initialization != initializations) return;

            this.listener = listener;
            this.productIds = productIds;
            if (!productIds.Any(priceList.ContainsKey))
            {
                listener.OnInitializeFailed(InitializationFailureReason.NoProductsAvailable);
                return;
            }

            listener.OnInitialized(this);
            var unreportedPurchases = openPurchases.Keys.Except(reportedPurchases).ToArray();
            foreach (var transaction in unreportedPurchases) Report(transaction);
        });

    public StoreProduct? Find(string productId)
    {
        var entry = productIds.Contains(productId) ? priceList.GetValueOrDefault(productId) : null;
        if (entry is null) return null;

        var price = Format("Store/Price", entry.Price);
        var title = Format("Store/Coins", entry.Coins);
        return new(productId, new(price, entry.Price, StoreMetadata.ToyMoney, title));
    }

    public void InitiatePurchase(string productId) => TaskExtensions.RunTask(async () =>
    {
        var product = Find(productId);
        var refusal = await RequestPayment(product);
        if (refusal is not null)
        {
            listener!.OnPurchaseFailed(product ?? CreateUnavailableProduct(productId), refusal.Value);
            return;
        }

        var transaction = Guid.NewGuid().ToString();
        openPurchases.Add(transaction, productId);
        Save();
        Report(transaction);
    });

    public void ConfirmPendingPurchase(StoreProduct product)
    {
        if (openPurchases.Remove(product.TransactionId)) Save();
    }

    static Dictionary<string, PriceListEntry> LoadPriceList()
    {
        var prices = Resources.Text("StorePrices");
        return prices is null ? [] : JSON.Deserialize<Dictionary<string, PriceListEntry>>(prices) ?? [];
    }

    /// <summary>
    /// Asks the player to pay for the product. Returns null if the player has paid, otherwise the reason for the
    /// failure.
    /// </summary>
    async Task<PurchaseFailureReason?> RequestPayment(StoreProduct? product)
    {
        if (product is null) return PurchaseFailureReason.ProductUnavailable;
        if (openPurchases.ContainsValue(product.Id)) return PurchaseFailureReason.ExistingPurchasePending;
        return await StoreSheet.Ask(product);
    }

    /// <summary>Reports an unconfirmed purchase to the listener, once per launch.</summary>
    void Report(string transaction)
    {
        reportedPurchases.Add(transaction);

        var id = openPurchases[transaction];
        var product = Find(id) ?? CreateUnavailableProduct(id);
        var receipt = JSON.Serialize(new { Store = "local", TransactionID = transaction, ProductID = id });
        listener!.ProcessPurchase(product with { TransactionId = transaction, Receipt = receipt });
    }

    /// <summary>Describes a product that is not for sale, but may have been earlier.</summary>
    static StoreProduct CreateUnavailableProduct(string productId) =>
        new(productId, new("", 0, StoreMetadata.ToyMoney)) { AvailableToPurchase = false };

    static string Format(string term, int number) =>
        string.Format(Localization.Current.Culture, Localization.Translate(term), number);

    /// <summary>Saves synchronously, so that a payment is on disk before it is reported to the game.</summary>
    void Save() => JSON.SerializeToFile(FilePath, openPurchases);
}
