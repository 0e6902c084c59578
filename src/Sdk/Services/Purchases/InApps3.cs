namespace Corvantis.IAP;

/// <summary>
/// Sells products through the store, under the control of the game server. Each purchase is announced to the server
/// before the player pays; afterwards, the server verifies the receipt and grants the rewards. The purchase is
/// confirmed to the store last, so that an interrupted verification resumes at the next launch.
/// </summary>
public partial class InApps3 : BaseInApps
{
    const string Tag = "[QRVSDK][IAP]";
    const string CurrentProductIdKey = "QRV_InApps2_CurrentProductId";
    const string MakePurchaseCountKey = "QRV_InApps2_MakePurchaseCount";

    /// <summary>How long a purchase waits for a missing catalogue.</summary>
    const int CatalogTimeoutMilliseconds = 7000;

    readonly IStorePurchasing storePurchasing;

    /// <summary>
    /// All store products requested since launch, including those no longer for sale, because purchases of them may be
    /// unfinished.
    /// </summary>
    readonly HashSet<string> allStoreProductIds = [];

    /// <summary>All products to sell. <see cref="BaseInApps.Catalog"/> only lists those that are available.</summary>
    CatalogResponse fullCatalog = new();
    ProductsConfig? productsConfig;
    IStoreController? store;
    /// <summary>Completes when the store has been initialised, with false if that failed.</summary>
    TaskCompletionSource<bool>? initialization;

    /// <param name="storePurchasing">Null for the platform's default store.</param>
    public InApps3(IStorePurchasing? storePurchasing = null)
    {
        this.storePurchasing = storePurchasing ?? new DefaultStorePurchasing();
    }

    /// <summary>
    /// The id of the product whose purchase was started most recently, possibly in an earlier launch.
    /// </summary>
    public static int CurrentProductId
    {
        get => Prefs.GetInt(CurrentProductIdKey);
        private set => SavePreference(CurrentProductIdKey, value);
    }

    /// <summary>The number of purchases started on this install.</summary>
    public static int MakePurchaseCount
    {
        get => Prefs.GetInt(MakePurchaseCountKey);
        private set => SavePreference(MakePurchaseCountKey, value);
    }

    public override bool IsAvailable => HasProducts && IsStoreReady;

    /// <summary>The latest request for the catalogue.</summary>
    protected Task FetchTask { get; set; } = Task.CompletedTask;

    bool HasProducts => Catalog is { Products.Count: > 0 };
    bool IsStoreReady => initialization?.Task is { IsCompletedSuccessfully: true, Result: true };

    public override void Init()
    {
        Logger.Log($"{Tag} Init");
        TaskExtensions.RunTask(FetchCatalog);
    }

    /// <summary>Fetches the catalogue. Calls made while a request is running share its result.</summary>
    public override Task FetchCatalog()
    {
        Logger.Log($"{Tag} FetchCatalog");
        if (FetchTask.IsCompleted) FetchTask = FetchFromGameServer();
        return FetchTask;
    }

    /// <summary>Fetches the catalogue, unless it is available or already being fetched.</summary>
    public Task FetchMissingCatalog() => IsAvailable || !FetchTask.IsCompleted ? FetchTask : FetchCatalog();

    public override Product? GetProduct(string id) => productsConfig?.Products.Find(product => product.Id == id);

    public override StoreMetadata? GetProductMetadata(Product product) =>
        product.IsPurchase ? store?.Find(product.StoreId)?.Metadata : null;

    public bool IsProductAvailableForPurchase(Product product) =>
        product.IsAd || (product.IsPurchase && IsStoreProductIdAvailableForPurchase(product.StoreId));

    public bool IsStoreProductIdAvailableForPurchase(string storeProductId) =>
        store?.Find(storeProductId) is { AvailableToPurchase: true };

    public override bool StoreProductIdsAvailable(IEnumerable<string> storeProductIds) =>
        storeProductIds.All(IsStoreProductIdAvailableForPurchase);

    /// <summary>Always returns true, because the store reports unfinished purchases by itself.</summary>
    public override Task<bool> RestorePurchases()
    {
        Logger.Log($"{Tag} Purchase restore started");
        return Task.FromResult(true);
    }

    /// <summary>Loads the game server's list of products.</summary>
    /// <returns>False if the list is unavailable.</returns>
    protected async Task<bool> LoadProductsConfig()
    {
        var initResponse = await SDK.GameServer.InitCallTask;
        var url = initResponse.ConfigUrl("products");
        var file = url is null ? null : await FileDownloader.Instance.DownloadFile(url);
        productsConfig = file is null ? null : JSON.DeserializeFromFile<ProductsConfig>(file, defaultValue: null);
        return productsConfig is not null;
    }

    /// <summary>
    /// Requests these products from the store. The catalogue then lists those that are available, in this order.
    /// Returns false if the store cannot be initialised.
    /// </summary>
    protected Task<bool> InitializeStorePurchasing(IEnumerable<string> storeProductIds)
    {
        var products = storeProductIds.Select(static id => new Product { StoreId = id, Type = Product.Paid });
        fullCatalog = new() { Products = [.. products] };
        return InitializeStorePurchasing();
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

    Task<bool> InitializeStorePurchasing()
    {
        Logger.Log($"{Tag} Requesting the products from the store");

        // If an earlier request is still pending, keep its task, so that its callers receive the response to this one.
        if (initialization is null || initialization.Task.IsCompleted)
        {
            initialization = new(TaskCreationOptions.RunContinuationsAsynchronously);
        }

        var purchases = fullCatalog.Products.Where(static product => product.IsPurchase);
        allStoreProductIds.UnionWith(purchases.Select(static product => product.StoreId));
        var quotedIds = allStoreProductIds.Select(static id => $"\"{id}\"");
        Logger.Log($"{Tag} Product list: ({string.Join(", ", quotedIds)})");

        storePurchasing.Initialize(this, allStoreProductIds);
        return initialization.Task;
    }

    static void SavePreference(string key, int value)
    {
        Prefs.SetInt(key, value);
        Prefs.SaveSoon();
    }
}
