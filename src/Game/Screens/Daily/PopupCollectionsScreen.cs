using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows all gems that the player has collected, month by month.</summary>
public sealed class PopupCollectionsScreen :
    CollectionsScreen<PopupCollectionsScreen.PopupCollectionIntent, CollectionGemCell, CollectionGemItem>
{
    /// <param name="Items">The newest month first.</param>
    public sealed record PopupCollectionIntent(IReadOnlyList<CollectionGemItem> Items);

    /// <summary>There is any gem.</summary>
    public UIStateBool collectionsAvailable = [];

    public override string ScreenName() => ScreenNames.CollectionsScreen;
    protected override IReadOnlyList<CollectionGemItem> GetItems() => Intent!.Items;

    public static SceneObject Build()
    {
        var popup = Popup("PopupCollectionsScreen").Add(out PopupCollectionsScreen screen).With(
            CloseButton().OnClick(screen, static s => s.OnBackButton()),
            Title("Your gems").Term("Daily/Gems"),
            Paragraph("").Term("Daily/Gems/None").Width(740).Aligned(Align.Top).Hidden().Get(out SceneObject none),
            FittedScroll.Build().Get(out SceneObject list).Get(out ScrollView scroll));
        screen.content = scroll.Content!;
        screen.content.Object.AsColumn(spacing: 24);
        screen.cell = CollectionGemCell.Build();
        screen.collectionsAvailable = new() { { Bool.False, none }, { Bool.True, list } };
        screen.Transparent = true;
        return popup;
    }

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        collectionsAvailable.SetState(available);
    }

    public override Event ScreenShownEvent() => new()
    {
        GameType = ZorvaneAnalytics.GameTypeDailyChallenge,
        ScreenName = ScreenName(),
        Subgame = SDK.Analytics.Subgame,
        PayloadString = new Dictionary<string, string?> { ["source"] = SDK.Analytics.LastShownScreenName },
    };
}
