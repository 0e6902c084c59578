using Newtonsoft.Json.Serialization;

/// <summary>
/// Finds out how the documents of a start are read, on another thread while the window opens. The first look at each of their two hundred
/// types takes its time, and the first picture would wait for all of them.
/// </summary>
public static class DocumentForms
{
    static readonly Type[] saved =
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
        typeof(ZorvaneProgressionEvent),
        typeof(NewGameLogicProvider),
        typeof(SimpleTileData),
    ];

    public static void ReadAhead() => Task.Run(static () =>
    {
        var known = new HashSet<Type>();
        foreach (var document in saved) Learn(document, known);
    });

    static void Learn(Type? type, HashSet<Type> known)
    {
        if (type is null || !known.Add(type)) return;
        switch (NullsLeftOut.Instance.ResolveContract(type))
        {
            case JsonObjectContract record:
                foreach (var member in record.Properties) Learn(member.PropertyType, known);
                break;
            case JsonArrayContract list:
                Learn(list.CollectionItemType, known);
                break;
            case JsonDictionaryContract table:
                Learn(table.DictionaryKeyType, known);
                Learn(table.DictionaryValueType, known);
                break;
        }
    }
}
