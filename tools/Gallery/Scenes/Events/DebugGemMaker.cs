/*
 * Lets a tester pick a month with a slider and create gems or sockets for it with one button per
 * kind. Build makes the page and fills the fields of the component while it creates the controls.
 * A button then calls its method of the gems config with the month and a new cell from AddCell,
 * which first empties the row if the switch is on. The row itself is the only record of what has
 * been created.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Buttons that create gems and empty sockets for the selected month, to compare them side by side.</summary>
sealed class DebugGemMaker : Component
{
    const int Months = 12;
    const int GemSize = 200;

    public SceneObject Container = null!;
    public Slider Month = null!;
    public TextLabel MonthText = null!;
    public CorvantisToggle ClearsFirst = null!;

    static GemsConfig Gems => ZorvaneDailyChallengeGemsHolder.GetGemsConfig();

    /// <summary>
    /// The slider is limited to whole numbers from 1 to 12, so the cast loses nothing and the month
    /// counts from 1.
    /// </summary>
    int Index => (int)Month.Value;

    [Demo("gems/maker", Script = """
        click CreateGemForMonth; wait 0.3; picture; drag Handle 620,520; click ClearsFirst
        click CreateInGameGem; click CreateLargeCommonGem; click CreateLargeGemSocket; wait 0.3; picture row
        """)]
    static SceneObject Build()
    {
        // The component has to exist before the controls, because they are stored straight into
        // its fields and the buttons pass it to their actions.
        var page = Page("Gems").Add(out DebugGemMaker maker);
        var cells = Row().AsRow(spacing: 24).Fill(24).Get(out maker.Container);
        var controls = Column(
            Text("").Get(out maker.MonthText),
            Slide().Width(800).Get(out maker.Month),
            Row(Text("Clear first"), Switch("ClearsFirst").Get(out maker.ClearsFirst)),
            Make("CreateInGameGem", static m => Gems.CreateInGameGem(m.Index, m.AddCell(), addSocket: false)),
            Make("CreateSmallCommonGem", static m => Gems.CreateSmallCommonGem(m.Index, m.AddCell())),
            Make("CreateMediumCommonGem", static m => Gems.CreateMediumCommonGem(m.Index, m.AddCell())),
            Make("CreateLargeCommonGem", static m => Gems.CreateLargeCommonGem(m.Index, m.AddCell())),
            Make("CreateGemForMonth", static m => Gems.CreateGemForMonth(m.Index, m.AddCell())),
            Make("CreateSmallGemSocket", static m => Gems.CreateSmallGemSocket(m.Index, m.AddCell())),
            Make("CreateMediumGemSocket", static m => Gems.CreateMediumGemSocket(m.Index, m.AddCell())),
            Make("CreateLargeGemSocket", static m => Gems.CreateLargeGemSocket(m.Index, m.AddCell())),
            Make("CreateGemSocketForMonth", static m => Gems.CreateGemSocketForMonth(m.Index, m.Index, m.AddCell())));

        maker.Month.Min = 1;
        maker.Month.Max = Months;
        maker.Month.WholeNumbers = true;
        maker.Month.Changed.Wire(maker, static (m, _) => m.ShowMonth());
        // Starts switched on, so a new gem replaces the last one. The script turns it off to
        // collect several in a row.
        maker.ClearsFirst.SetSilently(true);

        return page.With(
            Card().Height(300).Pin(Align.Top, 0, 120).FillWidth(Edge).With(cells),
            controls.AsColumn(spacing: 12).Pin(Align.Top, 0, 460));

        // The name is both the label and the object name that the script clicks, so renaming a
        // button means changing the script too.
        SceneObject Make(string name, Action<DebugGemMaker> create) =>
            QuietButton(name, size: Normal).Named(name).OnClick(maker, create);
    }

    /// <summary>
    /// The label is created empty, and the slider reports only changes, so the first month has to
    /// be written here.
    /// </summary>
    protected override void OnFirstFrame() => ShowMonth();

    void ShowMonth() => MonthText.Text = $"Month {Index}";

    /// <summary>
    /// Runs while the arguments of a create call are evaluated, so old cells are gone and the new
    /// one is in the row before the gem is made.
    /// </summary>
    SceneObject AddCell()
    {
        if (ClearsFirst.IsOn)
        {
            // Goes backwards because destroying a child shortens the list: counting up would skip
            // the one that moves into its place.
            for (var i = Container.Children.Count - 1; i >= 0; i--) Container.Children[i].DestroyNow();
        }
        var cell = Box("Cell").Size(GemSize, GemSize);
        Container.With(cell);
        return cell;
    }
}
