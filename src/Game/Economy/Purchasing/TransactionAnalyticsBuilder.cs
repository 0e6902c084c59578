/// <summary>Puts together what the reports say about a purchase with coins.</summary>
public sealed class TransactionAnalyticsBuilder
{
    string screenName = "";
    string? subType, source;

    public TransactionAnalyticsBuilder WithScreenName(string name)
    {
        screenName = name;
        return this;
    }

    public TransactionAnalyticsBuilder WithSource(string name)
    {
        source = name;
        return this;
    }

    public TransactionAnalyticsBuilder WithSubType(string name)
    {
        subType = name;
        return this;
    }

    /// <summary>The player has paid from the shop, to which the screen before had led.</summary>
    public void UpdateAnalyticsInfoAfterShop() => (source, screenName) = (screenName, ScreenNames.IAPStore);

    public EconomyInventoryAnalytics.TransactionAnalyticsInfo Build() => new(screenName, "purchase", subType, source);
}
