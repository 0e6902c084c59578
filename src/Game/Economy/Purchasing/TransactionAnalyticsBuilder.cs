/// <summary>Builds the analytics info for a purchase with coins.</summary>
public sealed class TransactionAnalyticsBuilder
{
    string screenName = "";
    string? subType;
    string? source;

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

    /// <summary>
    /// Sets the shop as the screen where the purchase was made, and the screen that opened the shop as its source.
    /// </summary>
    public void UpdateAnalyticsInfoAfterShop()
    {
        source = screenName;
        screenName = ScreenNames.IAPStore;
    }

    public EconomyInventoryAnalytics.TransactionAnalyticsInfo Build() => new(screenName, "purchase", subType, source);
}
