namespace Corvantis.IAP;

/// <summary>
/// Sells through the store, and lets the game server decide: it hears of a purchase before the store does, looks at the receipt, and gives
/// what was bought. The store counts a purchase as done only after that, so that one which is cut off goes on at the next start.
/// </summary>
public partial class InApps3 : BaseInApps
{
    const string Tag = "[QRVSDK][IAP]", CurrentProductIdKey = "QRV_InApps2_CurrentProductId",
        MakePurchaseCountKey = "QRV_InApps2_MakePurchaseCount";

    /// <summary>How long a purchase waits for a catalogue that is on its way.</summary>
    const int CatalogPatienceMilliseconds = 7000;

    readonly IStorePurchasing storePurchasing;
    /// <summary>Products that were on sale once may still be on their way to the player.</summary>
    readonly HashSet<string> allStoreProductIds = [];
    CatalogResponse fullCatalog = new();
    ProductsConfig? productsConfig;
    IStoreController? store;
    TaskCompletionSource<bool>? initialization;

    /// <param name="storePurchasing">Null for the store of the platform.</param>
    public InApps3(IStorePurchasing? storePurchasing = null) => this.storePurchasing = storePurchasing ?? new DefaultStorePurchasing();

    /// <summary>The product whose purchase was started last, also in an earlier run.</summary>
    public static int CurrentProductId { get => Prefs.GetInt(CurrentProductIdKey); private set => Keep(CurrentProductIdKey, value); }
    /// <summary>How many purchases were started on this install.</summary>
    public static int MakePurchaseCount { get => Prefs.GetInt(MakePurchaseCountKey); private set => Keep(MakePurchaseCountKey, value); }

    public override bool IsAvailable =>
        Catalog is { Products.Count: > 0 } && initialization?.Task is { IsCompletedSuccessfully: true, Result: true };

    /// <summary>The last search for what is on sale.</summary>
    protected Task Fetching { get; set; } = Task.CompletedTask;

    public override void Init()
    {
        Logger.Log($"{Tag} Init");
        TaskExtensions.RunTask(FetchCatalog);
    }

    /// <summary>Whoever asks while the game server is being asked shares the answer.</summary>
    public override Task FetchCatalog()
    {
        Logger.Log($"{Tag} FetchCatalog");
        return Fetching.IsCompleted ? Fetching = FetchFromGameServer() : Fetching;
    }

    async Task FetchFromGameServer()
    {
        var answer = await SDK.GameServer.Call<CatalogRequest, CatalogResponse>("/payments/catalog", new());
        if (answer.IsSuccessful)
        {
            fullCatalog = answer.Data!;
            await InitializeStorePurchasing();
        }
        OnCatalogUpdated();
    }

    /// <summary>Reads which products the game server sells.</summary>
    /// <returns>False when that cannot be had.</returns>
    protected async Task<bool> LoadProductsConfig()
    {
        var url = (await SDK.GameServer.InitCallTask).ConfigUrl("products");
        var file = url is null ? null : await FileDownloader.Instance.DownloadFile(url);
        productsConfig = file is null ? null : JSON.DeserializeFromFile<ProductsConfig>(file, null);
        return productsConfig is not null;
    }

    /// <summary>Asks the store for these products, in this order. False when it sells nothing.</summary>
    protected Task<bool> InitializeStorePurchasing(IEnumerable<string> storeProductIds)
    {
        fullCatalog = new() { Products = [.. storeProductIds.Select(static id => new Product { StoreId = id, Type = Product.Paid })] };
        return InitializeStorePurchasing();
    }

    Task<bool> InitializeStorePurchasing()
    {
        Logger.Log($"{Tag} Asking the store for its products");
        // Whoever still waits for an earlier answer gets this one.
        if (initialization is null or { Task.IsCompleted: true }) initialization = new(TaskCreationOptions.RunContinuationsAsynchronously);
        allStoreProductIds.UnionWith(from product in fullCatalog.Products where product.IsPurchase select product.StoreId);
        Logger.Log($"{Tag} Product list: ({string.Join(", ", allStoreProductIds.Select(static id => $"\"{id}\""))})");
        storePurchasing.Initialize(this, allStoreProductIds);
        return initialization.Task;
    }

    public override Product? GetProduct(string id) => productsConfig?.Products.Find(product => product.Id == id);

    public override StoreMetadata? GetProductMetadata(Product product) =>
        product.IsPurchase ? store?.Find(product.StoreId)?.Metadata : null;

    public bool IsProductAvailableForPurchase(Product product) =>
        product.IsAd || (product.IsPurchase && IsStoreProductIdAvailableForPurchase(product.StoreId));

    public bool IsStoreProductIdAvailableForPurchase(string storeProductId) => store?.Find(storeProductId) is { AvailableToPurchase: true };
    public override bool StoreProductIdsAvailable(IEnumerable<string> storeProductIds) =>
        storeProductIds.All(IsStoreProductIdAvailableForPurchase);

    /// <summary>There is nothing to do: the store reports what is open by itself.</summary>
    public override Task<bool> RestorePurchases()
    {
        Logger.Log($"{Tag} Purchase restore started");
        return Task.FromResult(true);
    }

    static void Keep(string key, int value)
    {
        Prefs.SetInt(key, value);
        Prefs.SaveSoon();
    }
}
