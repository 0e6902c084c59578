/*
 * Wires up the live-ops client and forwards its public calls to the parts that do the work. The
 * constructor builds the handlers around one shared user, logger and HTTP client, and gives the
 * init handler's RequestToken to the trigger, shop, events and piggy bank handlers, which ties
 * them to initialization. Init then stores the install id and starts the init request. Ids,
 * attributes, the shop and the trigger queue are reached through the shared liveOpsUser.
 */
namespace Corvantis.LiveOps;

/// <summary>
/// The live-ops client. Can be used before <see cref="Init"/>: until the service responds for the first time, requests
/// wait or are answered from a cache.
/// </summary>
public sealed partial class LiveOps
{
    public const string Version = "2.1.0-rc.11";

    readonly EngineLiveOpsLogger logger = new();
    readonly LiveOpsConfig config;
    readonly LiveOpsUser liveOpsUser;

    readonly InitRequestHandler initializationRequestHandler;
    readonly TriggerRequestHandler sendTriggersRequestHandler;
    readonly PiggyBankRequestHandler piggyBankRequestHandler;

    readonly ITriggersFacade triggersFacade;
    readonly CacheProxyShopLoader shopLoader;
    readonly CacheEventsXLoader eventsXLoader;

    public LiveOps(LiveOpsConfig config)
    {
        this.config = config;
        liveOpsUser = new(logger);
        var client = new EngineHttpClient(config.LiveOpsUrl, logger);
        var requests = new LiveOpsRequestCreator(liveOpsUser, config.AppId);

        initializationRequestHandler = new(requests, liveOpsUser, client);
        // Taken from the init handler and passed to the handlers and loaders below, so that
        // handler has to be built first.
        var initialization = initializationRequestHandler.RequestToken;

        sendTriggersRequestHandler = new(requests, liveOpsUser, client, initialization, ReceiveCreative);
        triggersFacade = new TriggersFacade(sendTriggersRequestHandler, liveOpsUser, logger);
        // The shop handler needs this token besides the initialization one, so the trigger handler
        // must exist before it.
        var triggers = sendTriggersRequestHandler.RequestToken;

        var shopRequestHandler = new LoadShopRequestHandler(
            requests,
            liveOpsUser,
            client,
            initialization,
            triggers,
            logger);
        var shopCache = new ShopCache(logger);
        shopLoader = new(shopRequestHandler, initialization, liveOpsUser, shopCache, logger);

        // The same cache instance goes to the request handler and the loader, so both work with
        // one file.
        var eventsCache = new FileDataCache<EventsCurrentResponse>("eventsX.json", logger);
        var eventsRequestHandler = new EventsCurrentRequestHandler(requests, client, eventsCache, initialization);
        eventsXLoader = new(eventsRequestHandler, eventsCache, initialization, logger);

        piggyBankRequestHandler = new(requests, client, initialization);

        // The delegate is passed as a function because Init assigns creativeDelegate only after
        // this constructor has run.
        creativeProcessor = new(
            () => creativeDelegate!,
            logger,
            model => new LiveOpsLayoutInteractivity(model, triggersFacade, logger, InvokeAppLink));
        piggyBankCreativeProcessor = new(
            () => creativeDelegate!,
            logger,
            model => new PiggyBankLayoutInteractivity(model, triggersFacade, logger));
    }

    public bool DebugLogsEnabled
    {
        get => logger.Enabled;
        set => logger.Enabled = value;
    }

    /// <summary>Must be set before <see cref="Init"/>. Changing it later does not affect creatives.</summary>
    public ILiveOpsProcessDelegate? LiveOpsProcessDelegate { get; set; }

    public Shop? Shop => liveOpsUser.Shop;

    /// <summary>Connects to the service, retrying until it succeeds.</summary>
    public Task Init(string installId)
    {
        logger.Log($"[QRVLiveOps] Init \"{config.LiveOpsUrl}\"");
        // Set before the init request starts, because the request creator was built on this user
        // object.
        liveOpsUser.InstallId = installId;
        creativeDelegate = LiveOpsProcessDelegate;

        initializationRequestHandler.Invoke();
        // Triggers may have been queued before this call. With an empty queue, no trigger request
        // is started.
        var hasUnsentTriggers = liveOpsUser.TriggerQueue.Count > 0;
        if (hasUnsentTriggers) sendTriggersRequestHandler.Invoke();
        // This task belongs to the init request alone and does not tell whether the queued
        // triggers were sent.
        return initializationRequestHandler.RequestToken.Task;
    }

    public TriggerRequest Trigger(string trigger, Dictionary<string, object?>? arguments = null) =>
        triggersFacade.SendTrigger(trigger, arguments);

    public TriggerRequest Trigger(BaseTrigger trigger) => triggersFacade.SendTrigger(trigger);

    public void SetUserId(string? userId)
    {
        logger.Log($"[QRVLiveOps] UserId \"{userId}\"");
        // Null is stored as an empty string, so passing null clears an earlier id.
        liveOpsUser.UserId = userId ?? "";
    }

    public void SetAttribute<T>(string key, T value)
    {
        logger.Log($"[QRVLiveOps] Attribute \"{key}\" -> {JSON.Serialize(value)}");
        liveOpsUser.SetAttribute(key, value);
    }

    public Task<ShopResult> LoadShopAsync() => shopLoader.LoadShopAsync();
    public Task<EventsCurrentResponse?> LoadEvents() => eventsXLoader.LoadDataAsync();
}
