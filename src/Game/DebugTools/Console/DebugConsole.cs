namespace Zorvane.Scripts.DebugTools;

/// <summary>Shows testers the last lines of the log, over whatever is on the screen.</summary>
public sealed partial class DebugConsole : Component
{
    const float Dimmed = 0.45f;

    public SceneObject tab = null!, panel = null!, filters = null!, whole = null!;
    public Image tabSign = null!;
    public ScrollView scroll = null!, wholeScroll = null!;
    public TextLabel wholeText = null!;
    public ConsoleRow rowTemplate = null!;

    readonly ConsoleLines lines = new();
    /// <summary>A line's row is the one at its place in the list, modulo their number, so that scrolling changes few.</summary>
    readonly List<ConsoleRow> rows = [];
    bool hasNews;

    protected override void OnCreated()
    {
        Log.Received += Add;
        scroll.Changed.Wire(this, static (c, _) => c.LayRows());
    }

    protected override void OnDestroyed() => Log.Received -= Add;

    /// <summary>Lines may come while a frame is being drawn, and the window may have grown.</summary>
    protected override void OnFrame()
    {
        if (!panel.ActiveSelf) return;
        if (hasNews) Refresh();
        else LayRows();
    }

    void Add(string text, string stack, LogType type)
    {
        lines.Add(text, stack, type);
        hasNews = true;
        if (type is not (LogType.Log or LogType.Warning) && !panel.ActiveSelf)
            (tabSign.Sprite, tabSign.Color) = ConsoleRow.SignOf(ConsoleLineKind.Error);
    }

    void Open()
    {
        (tabSign.Sprite, tabSign.Color) = (Look.Icons.Menu, Look.Ink);
        tab.SetActive(false);
        panel.SetActive(true);
        Layout.RebuildNow(panel.Rectangle);
        Refresh();
    }

    void Close()
    {
        panel.SetActive(false);
        tab.SetActive(true);
    }

    void Clear()
    {
        lines.Clear();
        whole.SetActive(false);
        Refresh();
    }

    void Switch(ConsoleLineKind kind)
    {
        lines.Show(kind, !lines.IsShown(kind));
        Refresh();
    }

    /// <summary>Whoever reads the end stays there when lines come.</summary>
    void Refresh()
    {
        hasNews = false;
        foreach (var kind in Enum.GetValues<ConsoleLineKind>())
        {
            var filter = filters.Children[(int)kind];
            filter.GetInChildren<TextLabel>()!.Text = $"{lines.Count(kind)}";
            filter.Get<CanvasGroup>()!.Alpha = lines.IsShown(kind) ? 1 : Dimmed;
        }
        var content = scroll.Content!;
        var readsEnd = content.Size.Y <= scroll.Viewport!.Size.Y || scroll.VerticalPosition <= 0;
        content.SizeDelta = content.SizeDelta with { Y = lines.Shown.Count * ConsoleRow.RowHeight };
        if (readsEnd) scroll.VerticalPosition = 0;
        LayRows();
    }

    void LayRows()
    {
        var content = scroll.Content!;
        var first = Math.Max((int)(content.AnchoredPosition.Y / ConsoleRow.RowHeight), 0);
        var inView = (int)(scroll.Viewport!.Size.Y / ConsoleRow.RowHeight) + 2;
        while (rows.Count < inView) AddRow(content.Object);
        for (var i = first; i < first + rows.Count; i++)
        {
            var row = rows[i % rows.Count];
            row.Object.SetActive(i < lines.Shown.Count);
            if (i >= lines.Shown.Count) continue;
            row.Rectangle.AnchoredPosition = new(0, -i * ConsoleRow.RowHeight);
            if (row.Model != lines.Shown[i]) row.SetModel(i, lines.Shown[i]);
        }
    }

    void AddRow(SceneObject content)
    {
        var row = rowTemplate.Instantiate(content);
        row.Object.Pin(Align.Top).FillWidth();
        row.Chosen += Show;
        rows.Add(row);
    }

    void Show(ConsoleLine line)
    {
        whole.SetActive(true);
        wholeText.Text = line.Stack == "" ? line.Text : $"{line.Text}\n\n{line.Stack}";
        wholeScroll.VerticalPosition = 1;
    }

    void Copy() => App.Clipboard = wholeText.Text;
}
