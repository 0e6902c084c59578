using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

/// <summary>The title and rows of a <see cref="DebugScreen"/>.</summary>
/// <param name="GetItems">Called each time the rows are updated, because their values may have changed.</param>
public sealed record DebugScreenIntent(string WindowTitle, Func<IReadOnlyList<DebugItem>> GetItems)
{
    /// <summary>Creates an intent with fixed rows.</summary>
    public DebugScreenIntent(string windowTitle, IReadOnlyList<DebugItem> items) : this(windowTitle, () => items) { }

    /// <summary>Whether to focus the first text field when the page opens.</summary>
    public bool FocusesTextField { get; init; }
}

/// <summary>A page of the debug menu or a form of the level editor. Players see only the public rows.</summary>
public sealed class DebugScreen : BackwardScreen<DebugScreenIntent>
{
    public sealed class SettingsList : SimpleListView<DebugInfoCell, DebugItem>;

    public TextLabel headerText = null!;
    public SettingsList list = new();

    IReadOnlyList<DebugItem>? shown;

    public static SceneObject Build()
    {
        var page = Page("DebugScreen").Add(out DebugScreen screen);
        var backButton = RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, Edge)
            .OnClick(screen, static s => s.OnBackButton());
        var header = Title("Debug").Fitted().Fill(168, 168, Edge, 0).Aligned(Align.Top).Get(out screen.headerText);
        var rows = Scroll().Fill(24).Get(out ScrollView scroll);
        screen.list.content = scroll.Content!.Object;
        screen.list.cellTemplate = DebugInfoCell.Build();

        return page.With(backButton, header, Card("Rows").Fill(Edge, Edge, 180, Edge).With(rows));
    }

    /// <summary>
    /// Whether to show rows that are not public. True in debug mode, and in the level editor, where there is no
    /// application object.
    /// </summary>
    static bool ShowsNonPublicRows => !ZorvaneApplication.Instance.Alive() || ZorvaneApplication.IsDebugMode;

    /// <summary>The first row with a text field.</summary>
    DebugInfoCell? FirstTextRow => list.Cells.FirstOrDefault(static cell => cell.field.ActiveSelf);

    public override string ScreenName() => nameof(DebugScreen);

    public override void OnScreenLoading()
    {
        Refresh();
        if (Intent!.FocusesTextField) FocusTextField();
    }

    /// <summary>
    /// Focuses the text field again if it has lost the focus, which happens when the page was opened with a double
    /// click.
    /// </summary>
    public override async Task StartOpenAnimation()
    {
        await base.StartOpenAnimation();
        if (this.IsActive() && Intent!.FocusesTextField && Focus.Current is null) FocusTextField();
    }

    /// <summary>Updates the rows, because the screen that was just closed may have changed their values.</summary>
    public override void OnResume()
    {
        base.OnResume();
        ShowChanges();
    }

    /// <summary>Updates all rows.</summary>
    public void Refresh() => Show(Intent!.GetItems());

    /// <summary>Updates the rows. Fixed rows are left unchanged, so that they keep any text that was entered.</summary>
    public void ShowChanges()
    {
        var items = Intent!.GetItems();
        if (items != shown) Show(items);
    }

    /// <summary>Focuses the first text field.</summary>
    public void FocusTextField() => Focus.Set(FirstTextRow?.inputField);

    public void SendText() => FirstTextRow?.SendText();

    void Show(IReadOnlyList<DebugItem> items)
    {
        shown = items;
        headerText.Text = Intent!.WindowTitle;

        if (!ShowsNonPublicRows) items = [.. items.Where(static item => item.Public)];
        if (items.Count == list.Cells.Count) list.RefreshItems(items);
        else list.SetItems(items);
    }
}
