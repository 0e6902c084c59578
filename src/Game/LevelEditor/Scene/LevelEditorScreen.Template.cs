using static Zorvane.Scripts.LevelEditor.EditorParts;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.LevelEditor;

public sealed partial class LevelEditorScreen
{
    /// <summary>The width of the editor in canvas units. Its height depends on the shape of the window.</summary>
    public const float Width = 2400;

    const float LeftWidth = 564;
    const float RightWidth = 684;
    const float BoardSide = 984;
    const float PaletteCell = 74;
    const int PaletteColumns = 6;
    const int Margin = 36;

    /// <summary>
    /// Builds the board and the commands in the middle, the palette on the left, and forms on both sides.
    /// </summary>
    public static SceneObject Build()
    {
        var desk = Page("LevelEditorScreen").Add(out LevelEditorScreen screen).Add(out UserController user)
            .Add(out LevelEditorView view).Add(out GeneralConfigAdjuster _).Add(out BoardConfigAdjuster board)
            .Add(out InputFieldNavigationHelper _);
        desk.With(
            Box("Columns").Fill(Edge, Edge, Margin, Margin).AsRow(spacing: Margin, stretch: true).Add(out screen.levelControls).With(
                Box("Left").Width(LeftWidth).AsColumn(spacing: Margin, stretch: true).With(
                    Palette(out board.tileTypeSelector), Form(GeneralTab(), FigureSetTab())),
                Box("Middle").Width(BoardSide).AsColumn(spacing: 24, align: Align.Top).With(
                    Commands(screen, user), Grid(out board.grid), Help(out board.tileTypeSelector.contentHint)),
                Form(GoalsTab(), Divider(), TileGenerationTab()).Width(RightWidth)),
            TileConfigEditorWindow.Build().Get(out board.tileConfigEditorWindow),
            Loading().Hidden().Get(out view.loadingIndicator));
        screen.levelControls.Interactable = false;
        return desk;
    }

    static SceneObject Loading()
    {
        var cover = Box("Loading").Fill().Add(out Image area).With(
            Card("Plate").Size(192, 192).Pin(Align.Center).WithFadeIn().With(Spinner().Pin(Align.Center)));
        area.Color = Color.Clear;
        return cover;
    }

    static SceneObject Commands(LevelEditorScreen screen, UserController user)
    {
        var commands = Box("Commands").Width(BoardSide).Height(120).AsRow(spacing: 24).With(
            RoundButton(Icons.Lock, "Token").OnClick(user, static u => u.OpenUserScreen())
                .Add(out CanvasGroup token).Get(out user.tokenButton),
            QuietButton("Open", size: Normal).OnClick(screen, static s => s.Load()).Add(out CanvasGroup open),
            QuietButton("Save", size: Normal).OnClick(screen, static s => s.Save()),
            Box("Gap").Width(0).Grow().With(
                Art(Icons.Check, "Saved").Tinted(Leaf).Pin(Align.Left).WithFadeIn().Hidden().Get(out screen.savedSign)),
            MainButton("Play", Icons.Play).OnClick(screen, static s => s.Play()));
        token.IgnoreParents = open.IgnoreParents = true;   // always enabled, because they are needed to open a level
        return commands;
    }

    static SceneObject Grid(out LevelEditorGrid grid)
    {
        var board = Box("Grid").Size(BoardSide, BoardSide).Add(out grid)
            .Add(out LevelEditorGridInstaller installer).Add(out ContainerScope scope)
            .With(FieldController.Build().Pin(Align.Center).Get(out grid.fieldController).Get(out grid.tilesGrid));
        scope.Installers = [installer];
        return board;
    }

    static SceneObject Help(out SceneObject contentHint)
    {
        var command = HotkeysEmitter.CommandKeyLabel;
        return Column(
            Note("Click or drag to place tiles. Hold Shift to remove them."),
            Note($"1 – 0: tiles   {command}1 – 0: gems   {command}O: open   {command}S: save   {command}Return: play"),
            Note("Right-click a tile to set its contents.").Get(out contentHint)).AsColumn(spacing: 0);
    }

    static SceneObject Palette(out LevelEditorTilesSelection palette)
    {
        var card = Card("Palette").AsColumn(spacing: 18, around: 30, stretch: true).Add(out palette).With(
            Box("Tiles").AsGrid(PaletteColumns, PaletteCell, PaletteCell, spacing: 12).Get(out palette.contentParent),
            Divider(),
            Box("Gems").AsGrid(PaletteColumns, PaletteCell, PaletteCell, spacing: 12).Get(out palette.gemsParent));
        palette.socketPrefab = BuildPaletteCell();
        return card;
    }

    /// <summary>Builds a cell with a frame that marks the selected tile.</summary>
    static Socket BuildPaletteCell()
    {
        Box("Place").Size(PaletteCell, PaletteCell).Add(out Socket socket).Add(out Image area).With(
            Art(Tiles.Hint, "Chosen").Fill(-9).Get(out socket.hintImage));
        area.Color = Color.Clear;
        socket.hintImage.Enabled = false;
        return socket;
    }

    static SceneObject Form(params ReadOnlySpan<SceneObject> sections) =>
        Card("Form").GrowHeight().With(Scroll().Fill(0, 0, 12, 12).AsColumn(spacing: 12, around: 24, stretch: true).With(sections));

    static SceneObject GeneralTab()
    {
        var section = Section("General",
            TextLine("Name", out var name), NumberLine<IntInputFieldValueValidator>("Seed", out var seed, NumberValueType.Any))
            .Add(out GeneralLevelEditorConfigTab tab);
        tab.levelNameField = name;
        tab.seedField = seed;
        return section;
    }

    static SceneObject FigureSetTab()
    {
        var section = Section("Figure set",
            ChoiceLine("Sequence", out var row),
            NumberLine<IntInputFieldValueValidator>("Losses to advance", out var losses),
            NumberLine<FloatInputFieldValueValidator>("Steps per loss", out var step),
            ChoiceLine("Starting set", out var start)).Add(out FigureSetLevelEditorConfigTab tab);
        tab.figureSetDynamicConfigField = row;
        tab.startFigureSetField = start;
        tab.lossesBeforeFigureSetDynamicConfigAppliedField = losses;
        tab.dynamicStepPerLossField = step;
        return section;
    }

    static SceneObject GoalsTab()
    {
        TilesConfig.Initialize();
        var uncollectable = TilesConfig.GetDebugTileIds(0)
            .Except(TilesConfig.GetDebugTilesForGoals()).Select(id => TilesConfig.GetTileById(id)!);
        var section = Section("Goals",
            NumberLine<IntInputFieldValueValidator>("Target score", out var score),
            TileList<GoalsCollectionField>("To collect", "Add a goal", out var goals, (uncollectable, "This tile cannot be collected.")))
            .Add(out GoalsLevelEditorConfigTab tab)
            .With(Text("", Small).Wrapped().Aligned(Align.Left).Tinted(Coral).Named("Complaint").Hidden().Get(out tab.problemText));
        tab.scoreField = score;
        tab.goalsField = goals;
        return section;
    }

    static SceneObject TileGenerationTab()
    {
        var section = Section("Tile generation",
            NumberLine<FloatInputFieldValueValidator>("Special tiles per bank", out var perBank),
            NumberLine<FloatInputFieldValueValidator>("Increase per loss", out var perLoss),
            TileList<TileProbabilitiesCollectionField>("Weight", "Add a tile", out var tiles))
            .Add(out TileGenerationLevelEditorConfigTab tab);
        tab.nonStandardTilesPerBankField = perBank;
        tab.multiplierOnEachLossField = perLoss;
        tab.tileProbabilitiesField = tiles;
        return section;
    }
}
