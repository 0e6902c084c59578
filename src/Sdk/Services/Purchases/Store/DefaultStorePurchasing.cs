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
    readonly HashSet<string> reportedPurchases = [];

    /// <summary>The product ids of unconfirmed purchases, by transaction id.</summary>
    Dictionary<string, string> openPurchases = [];
    /// <summary>Whether <see cref="openPurchases"/> includes those of earlier launches.</summary>
    bool arePurchasesLoaded;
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
            // Sell nothing before the earlier purchases are known, because saving a new one would replace their file.
            if (!TryLoadPurchases())
            {
                listener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable);
                return;
            }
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
        var isSaved = Log.Guard(Save);
        if (!isSaved)
        {
            openPurchases.Remove(transaction);
            listener!.OnPurchaseFailed(product!, PurchaseFailureReason.Unknown);
            return;
        }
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
    /// Loads the purchases of earlier launches, unless they are loaded already. Returns false if their file cannot be
    /// read at the moment, for example because another program has locked it.
    /// </summary>
    bool TryLoadPurchases()
    {
        if (arePurchasesLoaded) return true;

        var state = DocumentFile.Read<Dictionary<string, string>>(FilePath, out var savedPurchases);
        if (state == DocumentState.OutOfReach) return false;

        openPurchases = savedPurchases ?? [];
        arePurchasesLoaded = true;
        return true;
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
