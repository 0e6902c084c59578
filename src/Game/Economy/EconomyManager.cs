using TransactionAnalyticsInfo = Zorvane.Scripts.Managers.Economy.EconomyInventoryAnalytics.TransactionAnalyticsInfo;

namespace Zorvane.Scripts.Managers.Economy;

/// <summary>
/// Manages the player's inventory and pending rewards, which the player owns but has not collected yet. Raises an event
/// whenever they are saved.
/// </summary>
public sealed partial class EconomyManager : IValueObserved
{
    /// <summary>The occasion on which a reward is granted.</summary>
    public enum RewardPlace
    {
        ClassicNoHighScore,
        ClassicDailyHighScore,
        ClassicWeeklyHighScore,
        ClassicMonthlyHighScore,
        ClassicYearlyHighScore,
        ClassicAllTimeHighScore,
        DailyChallengeWin,
        ShopScreen,
        JourneyWin,
        JourneyLose,
        AppStart,
        MinigameWin,
        BonusLevelWin,
    }

    public const string FileNameInventory = "economy_inventory_v2";
    public const string FileNamePendingRewards = "economy_pending_rewards_v2";

    static readonly IReadOnlyDictionary<RewardType, long> limits =
        new Dictionary<RewardType, long> { [RewardType.Coins] = int.MaxValue };

    readonly ISavedValue<RewardsInventory> savedInventory;
    readonly SimpleStorageSavedValue<PendingRewardsHolder<TransactionAnalyticsInfo>> savedPendingRewards =
        new(FileNamePendingRewards, new());
    readonly IZorvaneTransactionAnalyticsTracker inventoryAnalytics;
    readonly LazyInject<IShopScreenIAPService> shop;
    readonly LazyInject<IAdManager> ads;

    IReadOnlyDictionary<RewardPlace, SimpleRewardCreator> rewardByPlaceCreator =
        new Dictionary<RewardPlace, SimpleRewardCreator>();

    public EconomyManager(
        ISavedValue<RewardsInventory> savedInventory,
        IZorvaneTransactionAnalyticsTracker inventoryAnalytics,
        IEconomyConfig economyConfig,
        LazyInject<IShopScreenIAPService> shop,
        LazyInject<IAdManager> ads)
    {
        this.savedInventory = savedInventory;
        this.inventoryAnalytics = inventoryAnalytics;
        Config = economyConfig;
        this.shop = shop;
        this.ads = ads;
        SDK.Rewards.RewardReceived += OnRewardReceived;
    }

    public event Action? OnChangeObserved;

    public IEconomyConfig Config { get; }
    /// <summary>The player's items. The limits are not part of the saved document.</summary>
    public IInventory<IReward> Inventory => savedInventory.Value!.SetItemsLimits(limits);
    public IValueObserved InventoryValueObserver => this;

    /// <summary>The pending rewards. The analytics tracker is not part of the saved document.</summary>
    PendingRewardsHolder<TransactionAnalyticsInfo> PendingRewards
    {
        get
        {
            var rewards = savedPendingRewards.Value!;
            rewards.AnalyticsTracker = inventoryAnalytics;
            return rewards;
        }
    }

    /// <summary>
    /// Saves the inventory and the pending rewards together. See <see cref="AtomicSave.Begin"/>.
    /// </summary>
    public void Save()
    {
        AtomicSave.Begin();
        savedInventory.Save();
        savedPendingRewards.Save();
        OnChangeObserved.SafeInvoke();
    }

    /// <summary>Creates a pending reward and returns its ID, or null if there is nothing to give.</summary>
    /// <param name="autoCollectTime">
    /// The local time after which <see cref="CollectAllPendingIds"/> collects the reward.
    /// </param>
    public uint? PrepareReward(
        SimpleRewardCreator creator, TransactionAnalyticsInfo analyticsInfo, DateTime autoCollectTime)
    {
        var rewards = creator.CreateRewards();
        if (rewards.Count == 0) return null;

        var id = PendingRewards.AddPendingReward(new(rewards, analyticsInfo, autoCollectTime));
        Save();
        return id;
    }

    /// <summary>
    /// Creates the pending reward that is configured for this place and returns its ID, or null if there is none.
    /// </summary>
    public uint? PrepareReward(RewardPlace place, DateTime autoCollectTime = default)
    {
        if (!rewardByPlaceCreator.TryGetValue(place, out var creator)) return null;

        var analyticsInfo = EconomyInventoryAnalytics.GetPlacementPlace(place, Config);
        return PrepareReward(creator, analyticsInfo, autoCollectTime);
    }

    /// <summary>Whether a reward is configured for this place.</summary>
    public bool RewardPlaceConfigured(RewardPlace place) =>
        rewardByPlaceCreator.TryGetValue(place, out var creator) && creator.CreateRewards().Count > 0;

    public void UpdateRewardsCreators(IReadOnlyDictionary<RewardPlace, SimpleRewardCreator> creators) =>
        rewardByPlaceCreator = creators;

    /// <summary>Moves all items of a pending reward into the inventory.</summary>
    public void CollectAllReward(uint id)
    {
        PendingRewards.CollectAllReward(id, Inventory);
        Save();
    }

    /// <summary>Moves a single item of a pending reward into the inventory.</summary>
    /// <param name="item">An item returned by <see cref="GetRewardInfo"/>.</param>
    public void CollectReward(uint id, IReward item)
    {
        PendingRewards.Collect(id, item, Inventory);
        Save();
    }

    /// <summary>Collects the pending rewards whose auto-collect time has passed.</summary>
    public void CollectAllPendingIds()
    {
        foreach (var id in PendingRewards.GetAllPendingIds())
        {
            if (IsDue(id)) CollectAllReward(id);
        }
    }

    public bool HasReward(uint id) => PendingRewards.HasRewards(id);
    public IReadOnlyList<IReward> GetRewardInfo(uint id) => PendingRewards.GetData(id).Rewards;

    /// <summary>Spends something from the player's inventory.</summary>
    public void UseReward(
        IReward reward,
        TransactionAnalyticsInfo analyticsInfo,
        IReadOnlyDictionary<string, string?>? extraPayload = null)
    {
        Inventory.UseItem(reward);
        inventoryAnalytics.LogUse(reward, analyticsInfo, extraPayload);
        Save();
    }

    /// <summary>Adds a reward to the inventory immediately, without creating a pending reward.</summary>
    /// <param name="purchaseSource">How the player obtained the reward, for analytics.</param>
    public void StoreReward(IReward reward, string purchaseSource) =>
        Add(reward, new(ScreenNames.GameScreen, purchaseSource, subType: null, source: null));

    public long GetItemAmount(Type itemClass) => Inventory.GetItemAmount(itemClass);

    /// <param name="includePending">Whether to include pending rewards whose auto-collect time has passed.</param>
    public long GetItemAmount<T>(bool includePending = false) where T : class, IReward
    {
        var amount = GetItemAmount(typeof(T));
        if (includePending) amount += PendingRewards.GetAllPendingIds().Where(IsDue).Sum(GetPendingAmount);
        return amount;

        long GetPendingAmount(uint id) => GetRewardInfo(id).OfType<T>().FirstOrDefault()?.Amount ?? 0;
    }

    public bool HasRewardData(Type itemClass) => Inventory.GetItem(itemClass) is not null;

    /// <summary>
    /// Classifies a reward by comparing its amount with the amounts that are configured for its type. Returns
    /// <see cref="RewardAmountType.Medium"/> if there are none, and <see cref="RewardAmountType.Small"/> if they are all
    /// the same.
    /// </summary>
    public RewardAmountType GetRewardAmountType(IReward reward)
    {
        var factory = SimpleRewardCreator.GetFactoryForType(reward.RewardType);
        List<long> amounts = [];
        foreach (var creator in rewardByPlaceCreator.Values)
        {
            if (creator.RewardFactory.TryGetValue(factory, out var amount)) amounts.Add(amount);
        }
        if (amounts.Count == 0) return RewardAmountType.Medium;

        float min = amounts.Min();
        float max = amounts.Max();
        if (min == max) return RewardAmountType.Small;

        // Each size covers a third of the range.
        var position = (reward.Amount - min) / (max - min);
        return position switch
        {
            < 1 / 3f => RewardAmountType.Small,
            < 2 / 3f => RewardAmountType.Medium,
            _ => RewardAmountType.Big,
        };
    }

    public void DebugSetAmount<T>(int newValue) where T : IReward, new()
    {
        if (!HasRewardData(typeof(T))) Inventory.AddItem(new T());
        Inventory.GetItem(typeof(T))!.Amount = newValue;
        Save();
    }

    /// <summary>Grants the player an initial amount, but only once. Does nothing while the amount is 0.</summary>
    public void GiveInitialReward(RewardType type, long amount)
    {
        var isGiven = new PrefsValue<bool>($"EconomyInitialReward_{type}", false);
        if (isGiven || amount <= 0) return;

        // Also recorded in the inventory, because the preferences are saved separately and may be lost in a crash.
        if (savedInventory.Value!.TryReceive($"initial {type}"))
        {
            var creator = new SimpleRewardCreator([new(type, amount)]);
            var id = PrepareReward(creator, new(ScreenNames.AppStart, "seed"), autoCollectTime: default);
            CollectAllReward(id!.Value);
        }
        isGiven.Value = true;
    }

    bool IsDue(uint id) => PendingRewards.GetData(id).AutoCollectTime < Time.Local;

    void Add(IReward reward, TransactionAnalyticsInfo analyticsInfo)
    {
        Inventory.AddItem(reward);
        inventoryAnalytics.LogAdd(reward, analyticsInfo, null);
        Save();
    }
}
