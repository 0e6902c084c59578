using Newtonsoft.Json.Serialization;

/// <summary>
/// Creates the JSON contracts for documents needed at launch and in the first game, on background threads while the
/// title is shown. Otherwise, the first screen would have to wait for them, which takes 13 ms.
/// </summary>
public static class JsonContractWarmUp
{
    /// <summary>
    /// Types of saved documents and of other data that the game writes. Types within them that are known only at run
    /// time, such as kinds of tile data, are listed separately.
    /// </summary>
    static readonly Type[] savedTypes =
    [
        typeof(SimpleStorage.Wrapper<GameStateVexo>),
        typeof(SimpleStorage.Wrapper<ProgressionEventsSave>),
        typeof(SimpleStorage.Wrapper<RewardsInventory>),
        typeof(SimpleStorage.Wrapper<PendingRewardsHolder<EconomyInventoryAnalytics.TransactionAnalyticsInfo>>),
        typeof(SimpleStorage.Wrapper<Corvantis.LiveOps.EventsCurrentResponse>),
        typeof(SimpleStorage.Wrapper<CollectEventsModel>),
        typeof(SimpleStorage.Wrapper<MissionsUserData>),
        typeof(SimpleStorage.Wrapper<BonusLevelsResponse>),
        typeof(SimpleStorage.Wrapper<UserStats>),
        typeof(SimpleStorage.Wrapper<DataWithTime<DailyChallengeProgress>>),
        typeof(SimpleStorage.Wrapper<DataWithTime<MonthChallengeProgress>>),
        typeof(SimpleStorage.Wrapper<BonusLevelsAvailabilityConfig>),
        typeof(Corvantis.LiveOps.Shop),
        typeof(Corvantis.Analytics.Stat),
        typeof(MissionAllocation),
        typeof(ZorvaneProgressionEvent),
        typeof(NewGameLogicProvider),
        typeof(SimpleTileData),
        typeof(SimpleStorage.Wrapper<List<int>>),
        typeof(SimpleStorage.Wrapper<Dictionary<string, object?>>),
        typeof(SimpleStorage.Wrapper<HashSet<string>>),
        typeof(SimpleStorage.Wrapper<Dictionary<string, AssetBundleConfigItem>>),
        typeof(SimpleStorage.Wrapper<Zorvane.LiveOps.ConsecutiveLossesHistory>),
        typeof(SimpleStorage.Wrapper<Dictionary<string, ZorvaneTutorialManager.TutorialSaveData>>),
        typeof(Zorvane.Analytics.SessionOfTheDayCounter.Data),
        typeof(Corvantis.Notifications.PostedNotification),
        typeof(Corvantis.Notifications.NotificationChannel),
        typeof(Corvantis.LiveOps.LiveOpsRequest.Trigger[]),
        typeof(CoinsData),
        typeof(PowerupDataSingleTile),
        typeof(PowerupDataCannon),
        typeof(PowerupDataArrow),
        typeof(SimpleStorage.Wrapper<LastGameInfo>),
        typeof(SimpleStorage.Wrapper<Zorvane.LiveOps.InterstitialHistory>),
        typeof(Dictionary<string, ZorvaneConfig.FiguresSetByLevel[]>),
        typeof(GemTileData),
        typeof(AppleBushTileData),
        typeof(SimpleStorage.Wrapper<Dictionary<string, GameLevelStatsManager.LevelStats>>),
    ];

    /// <summary>Types of configs and server messages, including kinds of tile data.</summary>
    static readonly Type[] exchangedTypes =
    [
        typeof(Corvantis.Ads.AdsConfig),
        typeof(TilesConfig.Config),
        typeof(BoardStart.LayoutData),
        typeof(GemTileData),
        typeof(AppleBushTileData),
        typeof(LetterBoxTileData),
        typeof(BubbleTileData),
        typeof(BlockerTileData),
        typeof(IceTileData),
        typeof(MultiCollect2X2TileData),
        typeof(ToyBlockTileData),
        typeof(AppleBushValidationConfig),
        typeof(SoundsConfig),
        typeof(PercentilesConfig),
        typeof(BadgesConfig),
        typeof(BestLevelBadgesConfig),
        typeof(VideoAdsConfig),
        typeof(Corvantis.Notifications.NotificationStorage),
        typeof(PowerupsConfig),
        typeof(InitCallRequest),
        typeof(InitCallResponse),
        typeof(Corvantis.LiveOps.LiveOpsRequest),
        typeof(Corvantis.LiveOps.LiveOpsResponse),
        typeof(Corvantis.LiveOps.EventsCurrentResponse),
        typeof(Corvantis.LiveOps.Shop),
        typeof(SimpleTileData),
    ];

    /// <summary>Types that are read from the bundles of a journey.</summary>
    static readonly Type[] bundledTypes = [typeof(JourneyBundle.Journey), typeof(JourneyBundle.Awards)];

    public static void Start()
    {
        ResolveContracts(exchangedTypes, FastJsonResolver.Default);
        ResolveContracts(savedTypes, NullRemovingResolver.Instance);
        ResolveContracts(bundledTypes, BundleData.Names);
    }

    static void ResolveContracts(Type[] types, IContractResolver resolver) => Task.Run(() =>
    {
        var known = new HashSet<Type>();
        foreach (var type in types) ResolveContract(type, resolver, known);
    });

    /// <summary>Creates the contracts of a type and of all types within it, except for those already known.</summary>
    static void ResolveContract(Type? type, IContractResolver resolver, HashSet<Type> known)
    {
        if (type is null || !known.Add(type)) return;

        switch (resolver.ResolveContract(type))
        {
            // Images and sounds are stored by name, so their members are not needed.
            case JsonObjectContract when type.IsAssignableTo(typeof(EngineObject)):
                break;
            case JsonObjectContract record:
                foreach (var member in record.Properties) ResolveContract(member.PropertyType, resolver, known);
                break;
            case JsonArrayContract list:
                ResolveContract(list.CollectionItemType, resolver, known);
                break;
            case JsonDictionaryContract table:
                ResolveContract(table.DictionaryKeyType, resolver, known);
                ResolveContract(table.DictionaryValueType, resolver, known);
                break;
        }
    }
}
