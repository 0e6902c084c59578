using System.Globalization;
using System.Numerics;

namespace Zorvane.Scripts.Screens;

// The list of awards, in pages of three months each.
public sealed partial class ProgressionEventsAwardsScreen
{
    const int monthsOnPage = 3;
    /// <summary>
    /// Scrolling is logged once the list's normalized position drops below this value. The top of the list is 1.
    /// </summary>
    const float ScrollThreshold = 0.9f;

    public AwardsPageHeaderView headerView = null!;
    public ScrollView scrollRect = null!;
    public SceneObject nextPageButton = null!;
    public SceneObject previousPageButton = null!;

    /// <summary>The first day of the three months shown.</summary>
    DateTime currentPageFirstDate;
    /// <summary>The journeys with medallions, newest first. Those whose award bundle is missing are left out.</summary>
    IReadOnlyList<AwardsCollectionItem> collectionItems = [];
    IReadOnlyList<string> loadedBundles = [];
    /// <summary>
    /// The number of levels won in all listed journeys when the newest page was last opened automatically. It is opened
    /// again when the number has increased.
    /// </summary>
    int levelsWon;
    /// <summary>Whether to log the next time the player scrolls. Only the first time is logged.</summary>
    bool isScrollToBeLogged;
    /// <summary>Whether to log the next time the player turns the page. Only the first time is logged.</summary>
    bool isPageChangeToBeLogged = true;

    /// <summary>The end of the newest journey, or the current time while it is still running.</summary>
    DateTime NewestDate => TimeUtils.Min(collectionItems[0].EventSaveData.EndTime, Time.Local);

    public override Event ScreenShownEvent()
    {
        var awardsCount = collectionItems.Sum(static item => item.AwardsCount);
        var isOpenedFromLink = OpenSource == ScreenNames.DeepLink;
        return new()
        {
            GameType = ZorvaneAnalytics.GameTypeJourney,
            ScreenName = ScreenName(),
            PayloadString = new Dictionary<string, string?>
            {
                ["source"] = OpenSource,
                ["details"] = isOpenedFromLink ? App.LastLink : awardsCount.ToString(CultureInfo.InvariantCulture),
            },
        };
    }

    public void OnClickNextPageButton() => TurnPage(monthsOnPage);
    public void OnCLickPreviousPageButton() => TurnPage(-monthsOnPage);

    /// <summary>Updates the list and unloads the award bundles that are no longer needed.</summary>
    public override void SetItems()
    {
        base.SetItems();

        var neededJourneys = collectionItems
            .Select(static item => item.EventSaveData)
            .Append(Journey.GetActiveEventSaveData());
        string[] neededBundles = [.. neededJourneys.Select(static save => save?.AssetBundleRewards).OfType<string>()];
        foreach (var bundle in loadedBundles.Except(neededBundles)) ZorvaneAssetBundleManager.UnloadBundle(bundle);
        loadedBundles = neededBundles;
    }

    /// <summary>Returns the journeys on the current page. A journey that spans two pages appears on both.</summary>
    protected override IReadOnlyList<AwardsCollectionItem> GetItems()
    {
        var nextPageFirstDate = currentPageFirstDate.AddMonths(monthsOnPage);
        var itemsOnPage = collectionItems.Where(item =>
            item.EventSaveData.EndTime >= currentPageFirstDate
            && item.EventSaveData.StartTime < nextPageFirstDate);
        return [.. itemsOnPage];
    }

    public void OnScroll(Vector2 position)
    {
        if (!isScrollToBeLogged || position.Y > ScrollThreshold) return;

        var fitsIntoView = content.Size.Y < scrollRect.Viewport!.Size.Y;
        if (fitsIntoView) return;

        isScrollToBeLogged = false;
        LogInteraction("scroll");
    }

    /// <summary>Reloads the journeys, and jumps to the newest page if more levels have been won in them.</summary>
    void ShowNewAwards()
    {
        var journeys = Intent!.SaveManager.EventsSaves
            .Where(save => save.MedallionsCollected > 0 && save.RewardsAssetsCached(assetBundleProvider))
            .OrderByDescending(static save => save.EventState?.StartedAtTime)
            .ThenByDescending(static save => save.StartTime);
        collectionItems = [.. journeys.Select(static save => new AwardsCollectionItem(save))];

        var levels = collectionItems.Sum(static item => item.EventSaveData.LevelCompleted);
        if (levels <= levelsWon) return;

        levelsWon = levels;
        var firstDate = ConvertDateToPageFirstDate(NewestDate);
        headerView.Initialize(monthsOnPage, firstDate);
        ChangePage(firstDate);
    }

    void TurnPage(int months)
    {
        ChangePage(currentPageFirstDate.AddMonths(months));
        if (!isPageChangeToBeLogged) return;

        isPageChangeToBeLogged = false;
        LogInteraction("page_change");
    }

    void ChangePage(DateTime firstDate)
    {
        currentPageFirstDate = firstDate;
        headerView.UpdateHeaderLabel(firstDate);
        SetItems();

        var oldestDate = collectionItems[^1].EventSaveData.StartTime;
        nextPageButton.SetActive(NewestDate >= firstDate.AddMonths(monthsOnPage));
        previousPageButton.SetActive(oldestDate < firstDate);
        scrollRect.NormalizedPosition = new(0, 1);
    }

    static void LogInteraction(string element) => SDK.Analytics.LogEvent(
        AnalyticEvents.ScreenInteraction,
        "screen_element",
        element,
        ZorvaneAnalytics.GameTypeJourney,
        ScreenNames.JourneyAwardsScreen,
        payload: null);

    static DateTime ConvertDateToPageFirstDate(DateTime date)
    {
        var pageOfYear = (date.Month - 1) / monthsOnPage;
        return new(date.Year, pageOfYear * monthsOnPage + 1, 1);
    }
}
