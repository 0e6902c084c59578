using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

/// <summary>A page of the debug menu.</summary>
/// <param name="GetItems">Is asked again after each row that did something, for it may have changed what others show.</param>
public sealed record DebugScreenIntent(string WindowTitle, Func<IReadOnlyList<DebugItem>> GetItems)
{
    /// <summary>Always has the rows of this list.</summary>
    public DebugScreenIntent(string windowTitle, IReadOnlyList<DebugItem> items) : this(windowTitle, () => items) { }

    /// <summary>The page is there to type into its first row that takes a text.</summary>
    public bool BeginsTyping { get; init; }
}

/// <summary>Shows rows for testers; players see only those that are public.</summary>
public sealed class DebugScreen : BackwardScreen<DebugScreenIntent>
{
    public sealed class SettingsList : SimpleListView<DebugInfoCell, DebugItem>;

    public TextLabel headerText = null!;
    public SettingsList list = new();

    IReadOnlyList<DebugItem>? shown;

    public static SceneObject Build()
    {
        var page = Page("DebugScreen").Add(out DebugScreen screen).With(
            RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, Edge).OnClick(screen, static s => s.OnBackButton()),
            Title("Debug").Fitted().Fill(168, 168, Edge, 0).Aligned(Align.Top).Get(out screen.headerText),
            Card("Rows").Fill(Edge, Edge, 180, Edge).With(Scroll().Fill(24).Get(out ScrollView rows)));
        (screen.list.content, screen.list.cellTemplate) = (rows.Content!.Object, DebugInfoCell.Build());
        return page;
    }

    /// <summary>Without the application, in a scene for designers, there are no players.</summary>
    static bool AreAllShown => !ZorvaneApplication.Instance.Alive() || ZorvaneApplication.IsDebugMode;

    public override string ScreenName() => nameof(DebugScreen);

    public override void OnScreenLoading()
    {
        Refresh();
        if (Intent!.BeginsTyping) BeginTyping();
    }

    /// <summary>The second half of a double click that opened the page has ended the typing.</summary>
    public override async Task StartOpenAnimation()
    {
        await base.StartOpenAnimation();
        if (this.IsActive() && Intent!.BeginsTyping && Focus.Current is null) BeginTyping();
    }

    /// <summary>Updates the rows, since the screen above may have changed what they show.</summary>
    public override void OnResume()
    {
        base.OnResume();
        ShowChanges();
    }

    /// <summary>Shows the intent's rows as they are now.</summary>
    public void Refresh() => Show(Intent!.GetItems());

    /// <summary>The same, but rows that always stay keep what was typed into them.</summary>
    public void ShowChanges()
    {
        if (Intent!.GetItems() is var items && items != shown) Show(items);
    }

    /// <summary>The first row to type into.</summary>
    DebugInfoCell? TypedRow => list.Cells.FirstOrDefault(static cell => cell.field.ActiveSelf);

    /// <summary>What is typed now goes into the first row that takes it.</summary>
    public void BeginTyping() => Focus.Set(TypedRow?.inputField);

    public void SendText() => TypedRow?.SendText();

    void Show(IReadOnlyList<DebugItem> items)
    {
        shown = items;
        headerText.Text = Intent!.WindowTitle;
        if (!AreAllShown) items = [.. items.Where(static item => item.Public)];
        if (items.Count == list.Cells.Count) list.RefreshItems(items);
        else list.SetItems(items);
    }
}
