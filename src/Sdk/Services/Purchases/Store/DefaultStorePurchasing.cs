using Newtonsoft.Json;

namespace Corvantis.IAP;

/// <summary>
/// The store on this computer. It has prices and asks before it sells, but it only plays: it takes toy money and nothing else. What is
/// bought stays open in a file until it is confirmed.
/// </summary>
public sealed class DefaultStorePurchasing : IStorePurchasing, IStoreController
{
    [JsonObject(MemberSerialization.OptIn)]
    sealed record Article([property: JsonProperty("coins")] int Coins, [property: JsonProperty("price")] int Price);

    /// <summary>Without the game's files there is nothing for sale.</summary>
    readonly Dictionary<string, Article> articles =
        Resources.Text("StorePrices") is { } prices ? JSON.Deserialize<Dictionary<string, Article>>(prices) ?? [] : [];
    /// <summary>The products of open purchases, by the id of their transaction.</summary>
    readonly Dictionary<string, string> openPurchases = JSON.DeserializeFromFile<Dictionary<string, string>>(FilePath, null) ?? [];
    readonly HashSet<string> reportedPurchases = [];
    IReadOnlyCollection<string> productIds = [];
    IStoreListener? listener;
    int initializations;

    static string FilePath => Path.Combine(Folders.Root, "store.json");

    public void Initialize(IStoreListener listener, IReadOnlyCollection<string> productIds) => TaskExtensions.RunTask(async () =>
    {
        var initialization = ++initializations;
        await Time.NextFrame();
        if (initialization != initializations) return;
        (this.listener, this.productIds) = (listener, productIds);
        if (!productIds.Any(articles.ContainsKey))
        {
            listener.OnInitializeFailed(InitializationFailureReason.NoProductsAvailable);
            return;
        }
        listener.OnInitialized(this);
        foreach (var transaction in openPurchases.Keys.Except(reportedPurchases).ToArray()) Report(transaction);
    });

    public StoreProduct? Find(string productId) =>
        productIds.Contains(productId) && articles.GetValueOrDefault(productId) is { } article
            ? new(productId,
                new(Say("Store/Price", article.Price), article.Price, StoreMetadata.ToyMoney, Say("Store/Coins", article.Coins)))
            : null;

    public void InitiatePurchase(string productId) => TaskExtensions.RunTask(async () =>
    {
        var product = Find(productId);
        var refusal = product is null ? PurchaseFailureReason.ProductUnavailable
            : openPurchases.ContainsValue(productId) ? PurchaseFailureReason.ExistingPurchasePending
            : await StoreSheet.Ask(product);
        if (refusal is { } reason)
        {
            listener!.OnPurchaseFailed(product ?? Gone(productId), reason);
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

    /// <summary>Once in each run.</summary>
    void Report(string transaction)
    {
        reportedPurchases.Add(transaction);
        var id = openPurchases[transaction];
        listener!.ProcessPurchase((Find(id) ?? Gone(id)) with
        {
            TransactionId = transaction,
            Receipt = JSON.Serialize(new { Store = "local", TransactionID = transaction, ProductID = id }),
        });
    }

    /// <summary>What is no longer on sale may have been bought before.</summary>
    static StoreProduct Gone(string productId) => new(productId, new("", 0, StoreMetadata.ToyMoney)) { AvailableToPurchase = false };

    static string Say(string term, int number) => string.Format(Localization.Current.Culture, Localization.Translate(term), number);

    /// <summary>The player has paid: nothing goes on before that is on disk.</summary>
    void Save() => JSON.SerializeToFile(FilePath, openPurchases);
}
