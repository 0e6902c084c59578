/*
 * Builds the whole object tree of the level editor in code and connects its components. Build
 * creates the root with its components first, then the helpers create the palette, command row,
 * grid and form sections. Each helper returns its scene object and hands components or controls
 * over through out parameters or by writing to the fields of a tab, so the wiring is done once
 * Build returns. The button handlers lead to Load, Save and Play in the other half of this class,
 * which also switches the column controls on and off.
 */
using static Zorvane.Scripts.LevelEditor.EditorParts;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.LevelEditor;

public sealed partial class LevelEditorScreen
{
    /// <summary>The width of the editor in canvas units. Its height depends on the shape of the window.</summary>
    public const float Width = 2400;

    /// <summary>
    /// The three columns and the two gaps between them take 564 + 984 + 684 + 2 × 36 = 2304 of the
    /// 2400 units, which leaves 96 for the two outer edges. Widening one column means narrowing
    /// another.
    /// </summary>
    const float LeftWidth = 564;
    const float RightWidth = 684;
    const float BoardSide = 984;
    /// <summary>
    /// Six cells of 74 with five gaps of 12 make 504, exactly the left column's 564 minus the
    /// palette card's padding of 30 on both sides.
    /// </summary>
    const float PaletteCell = 74;
    const int PaletteColumns = 6;
    const int Margin = 36;

    /// <summary>
    /// Builds the board and the commands in the middle, the palette on the left, and forms on both sides.
    /// </summary>
    public static SceneObject Build()
    {
        // The components must exist before the parts below are built, because those store
        // references in fields of screen, view and board.
        var root = Page("LevelEditorScreen")
            .Add(out LevelEditorScreen screen)
            .Add(out UserController user)
            .Add(out LevelEditorView view)
            .Add(out GeneralConfigAdjuster _)
            .Add(out BoardConfigAdjuster board)
            .Add(out InputFieldNavigationHelper _);

        // This has to come before the call to Help, which writes to a field of the
        // tileTypeSelector that is assigned here.
        var palette = Palette(out board.tileTypeSelector);
        var levelForm = Form(GeneralTab(), FigureSetTab(out screen.figureSetTab));
        var left = Box("Left").Width(LeftWidth).AsColumn(spacing: Margin, stretch: true).With(palette, levelForm);

        var commands = Commands(screen, user);
        var grid = Grid(out board.grid);
        var help = Help(out board.tileTypeSelector.contentHint);
        var middle = Box("Middle").Width(BoardSide).AsColumn(spacing: 24, align: Align.Top).With(commands, grid, help);

        var right = Form(GoalsTab(), Divider(), TileGenerationTab()).Width(RightWidth);

        // The canvas group on this object covers the three columns, so one switch disables the
        // forms, the palette and the grid together.
        var columns = Box("Columns")
            .Fill(Edge, Edge, Margin, Margin)
            .AsRow(spacing: Margin, stretch: true)
            .Add(out screen.levelControls)
            .With(left, middle, right);
        // No level is open yet. RunWithLoadingIndicator sets this again after each operation,
        // depending on whether a level is open.
        screen.levelControls.Interactable = false;

        // The tile window and the loading indicator are siblings of the columns, not children, so
        // the canvas group of the columns does not affect them.
        var tileWindow = TileConfigEditorWindow.Build().Get(out board.tileConfigEditorWindow);
        var loading = Loading().Hidden().Get(out view.loadingIndicator);
        return root.With(columns, tileWindow, loading);
    }

    static SceneObject Palette(out LevelEditorTilesSelection palette)
    {
        var card = Card("Palette").AsColumn(spacing: 18, around: 30, stretch: true).Add(out palette);
        // The cell is not added to the card. It only serves the selection as a template, and both
        // grids start empty.
        palette.socketPrefab = BuildPaletteCell();

        var tiles = PaletteGrid("Tiles").Get(out palette.contentParent);
        var gems = PaletteGrid("Gems").Get(out palette.gemsParent);
        return card.With(tiles, Divider(), gems);
    }

    static SceneObject PaletteGrid(string name) =>
        Box(name).AsGrid(PaletteColumns, PaletteCell, PaletteCell, spacing: 12);

    /// <summary>Builds a cell with a frame that marks the selected tile.</summary>
    static Socket BuildPaletteCell()
    {
        var root = Box("Place").Size(PaletteCell, PaletteCell).Add(out Socket socket).Add(out Image area);
        area.Color = Color.Clear;

        // The negative margin makes the frame reach 9 units beyond the cell, so that it surrounds
        // the tile instead of covering its edge.
        var frame = Art(Tiles.Hint, "Chosen").Fill(-9).Get(out socket.hintImage);
        socket.hintImage.Enabled = false;
        root.With(frame);
        return socket;
    }

    static SceneObject Commands(LevelEditorScreen screen, UserController user)
    {
        // UserController hides this button through the reference stored here if the token comes
        // from a LocalTokenProvider.
        var tokenButton = RoundButton(Icons.Lock, "Token")
            .OnClick(user, static u => u.OpenUserScreen())
            .Add(out CanvasGroup tokenGroup)
            .Get(out user.tokenButton);
        var openButton = QuietButton("Open", size: Normal)
            .OnClick(screen, static s => s.Load())
            .Add(out CanvasGroup openGroup);
        // These two are always enabled, because they are needed to open a level.
        tokenGroup.IgnoreParents = true;
        openGroup.IgnoreParents = true;

        var saveButton = QuietButton("Save", size: Normal).OnClick(screen, static s => s.Save());
        // SaveLevel shows this sign after a successful save and hides it again after
        // SavedSignSeconds.
        var savedSign = Art(Icons.Check, "Saved")
            .Tinted(Leaf)
            .Pin(Align.Left)
            .WithFadeIn()
            .Hidden()
            .Get(out screen.savedSign);
        // The gap takes the remaining width and so pushes Play to the far end of the row. As the
        // sign sits inside it, showing the sign does not move the buttons.
        var gap = Box("Gap").FillRest().With(savedSign);
        var playButton = MainButton("Play", Icons.Play).OnClick(screen, static s => s.Play());

        return Box("Commands")
            .Size(BoardSide, 120)
            .AsRow(spacing: 24)
            .With(tokenButton, openButton, saveButton, gap, playButton);
    }

    static SceneObject Grid(out LevelEditorGrid grid)
    {
        var root = Box("Grid")
            .Size(BoardSide, BoardSide)
            .Add(out grid)
            .Add(out LevelEditorGridInstaller installer)
            .Add(out ContainerScope scope);
        scope.Installers = [installer];

        // Both Get calls read from the same field object. The type of the target decides which
        // component each one receives.
        var field = FieldController.Build()
            .Pin(Align.Center)
            .Get(out grid.fieldController)
            .Get(out grid.tilesGrid);
        return root.With(field);
    }

    static SceneObject Help(out SceneObject contentHint)
    {
        // These hints are plain text that is not derived from the hotkeys, so a changed shortcut
        // must be changed here as well.
        var command = HotkeysEmitter.CommandKeyLabel;
        var mouse = Note("Click or drag to place tiles. Hold Shift to remove them.");
        var keys = Note(
            $"1 – 0: tiles   {command}1 – 0: gems   {command}O: open   {command}S: save   {command}Return: play");
        contentHint = Note("Right-click a tile to set its contents.");
        return Column(mouse, keys, contentHint).AsColumn(spacing: 0);
    }

    static SceneObject Form(params ReadOnlySpan<SceneObject> sections)
    {
        var scroll = Scroll()
            .Fill(left: 0, right: 0, top: 12, bottom: 12)
            .AsColumn(spacing: 12, around: 24, stretch: true)
            .With(sections);
        return Card("Form").GrowHeight().With(scroll);
    }

    static SceneObject GeneralTab()
    {
        var name = TextLine("Name", out var nameField);
        var seed = NumberLine<IntInputFieldValueValidator>("Seed", out var seedField, NumberValueType.Any);

        // The tab component only exists once the section has been built, so the fields are kept in
        // locals and assigned afterwards. The other sections work the same way.
        var section = Section("General", name, seed).Add(out GeneralLevelEditorConfigTab tab);
        tab.levelNameField = nameField;
        tab.seedField = seedField;
        return section;
    }

    static SceneObject FigureSetTab(out FigureSetLevelEditorConfigTab tab)
    {
        var sequence = ChoiceLine("Sequence", out var sequenceField);
        var losses = NumberLine<IntInputFieldValueValidator>("Losses to advance", out var lossesField);
        var steps = NumberLine<FloatInputFieldValueValidator>("Steps per loss", out var stepsField);
        var start = ChoiceLine("Starting set", out var startField);

        var section = Section("Figure set", sequence, losses, steps, start).Add(out tab);
        tab.figureSetDynamicConfigField = sequenceField;
        tab.startFigureSetField = startField;
        tab.lossesBeforeFigureSetDynamicConfigAppliedField = lossesField;
        tab.dynamicStepPerLossField = stepsField;
        return section;
    }

    static SceneObject GoalsTab()
    {
        // The tile queries below need the configuration, and this runs while the screen is being
        // built, so it does not rely on another component having initialised it.
        TilesConfig.Initialize();
        // Leaves the tiles that exist but cannot be a goal: with IDs 1, 2, 3 and goal tiles 1 and
        // 3, only 2 remains. The query is lazy, so it runs when the list enumerates it, and it
        // expects GetTileById to find each of these IDs.
        var uncollectable = TilesConfig.GetDebugTileIds(0)
            .Except(TilesConfig.GetDebugTilesForGoals())
            .Select(static id => TilesConfig.GetTileById(id)!);

        var score = NumberLine<IntInputFieldValueValidator>("Target score", out var scoreField);
        var goals = TileList<GoalsCollectionField>(
            "To collect",
            "Add a goal",
            out var goalsField,
            tilesToWarnAbout: (uncollectable, "This tile cannot be collected."));

        var section = Section("Goals", score, goals).Add(out GoalsLevelEditorConfigTab tab);
        tab.scoreField = scoreField;
        tab.goalsField = goalsField;

        // Built after the section, because its reference goes into the tab. It starts hidden and
        // without text.
        var problem = Text("", Small)
            .Wrapped()
            .Aligned(Align.Left)
            .Tinted(Coral)
            .Named("Complaint")
            .Hidden()
            .Get(out tab.problemText);
        return section.With(problem);
    }

    static SceneObject TileGenerationTab()
    {
        var perBank = NumberLine<FloatInputFieldValueValidator>("Special tiles per bank", out var perBankField);
        var perLoss = NumberLine<FloatInputFieldValueValidator>("Increase per loss", out var perLossField);
        var tiles = TileList<TileProbabilitiesCollectionField>("Weight", "Add a tile", out var tilesField);

        var section = Section("Tile generation", perBank, perLoss, tiles)
            .Add(out TileGenerationLevelEditorConfigTab tab);
        tab.nonStandardTilesPerBankField = perBankField;
        tab.multiplierOnEachLossField = perLossField;
        tab.tileProbabilitiesField = tilesField;
        return section;
    }

    static SceneObject Loading()
    {
        var spinner = Spinner().Pin(Align.Center);
        var plate = Card("Plate").Size(192, 192).Pin(Align.Center).WithFadeIn().With(spinner);

        // The clear image stretches over the whole parent, while only the plate in the centre is
        // visible. Build hides the cover, and the screen shows it through the view while
        // operations are running.
        var cover = Box("Loading").Fill().Add(out Image area);
        area.Color = Color.Clear;
        return cover.With(plate);
    }
}
