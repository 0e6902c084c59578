using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>The building blocks of the editor's forms, which are smaller than the game's controls.</summary>
static class EditorParts
{
    public const float LineHeight = 72;
    public const float NumberWidth = 114;
    const float FieldWidth = 246;
    const float LongFieldWidth = 366;
    const float ListWidth = 468;

    /// <summary>Builds a section of a form that collapses when its title is clicked.</summary>
    public static SceneObject Section(string title, params ReadOnlySpan<SceneObject> lines)
    {
        var section = Box(title).AsColumn(spacing: 12, stretch: true).Add(out ToggleBasedUIState folding).With(
            Line("Header", (int)LineHeight, out Toggle toggle).Add(out CanvasGroup header).With(
                Art(Icons.Forward, "Folded").Tinted(QuietInk).Size(36, 36).Pin(Align.Left, 12).Get(out SceneObject folded),
                Art(Icons.Down, "Unfolded").Tinted(QuietInk).Size(36, 36).Pin(Align.Left, 12).Get(out SceneObject unfolded),
                Title(title, Normal).Pin(Align.Left, 60)),
            Box("Lines").AsColumn(spacing: 12, stretch: true).With(lines).Get(out SceneObject content));
        header.IgnoreParents = true;   // can be collapsed even if no level is open
        toggle.SetSilently(true);
        folding.toggle = toggle;
        folding.state = new() { { Bool.True, unfolded, content }, { Bool.False, folded } };
        return section;
    }

    /// <summary>Builds a row with a label and a control.</summary>
    public static SceneObject LabelledLine(string label, SceneObject control) => Row(
        Text(label, Small).Wrapped().Aligned(Align.Left).FillRest(), control.Height(LineHeight)).AsRow(spacing: 12).Padded(12, 0, 0, 0);

    public static SceneObject TextLine(string label, out TextField field) =>
        LabelledLine(label, Entry("", label).Width(LongFieldWidth).Get(out field));

    /// <summary>Builds a field that accepts any text, but marks invalid numbers.</summary>
    public static SceneObject NumberLine<TValidator>(string label, out TextField field, NumberValueType valid = NumberValueType.Positive)
        where TValidator : BaseNumberInputFieldValueValidator, new() =>
        LabelledLine(label, Number<TValidator>(label, out field, valid).Width(FieldWidth));

    static SceneObject Number<TValidator>(string name, out TextField field, NumberValueType valid = NumberValueType.Positive)
        where TValidator : BaseNumberInputFieldValueValidator, new()
    {
        var entry = Entry("", name).Get(out field).Add(out TValidator validator).With(
            Title("!", Normal).Tinted(Color.Clear).Named("Invalid").Pin(Align.Right, 18).Get(out TextLabel sign));
        validator.inputField = field;
        validator.colorChangeTargets = [field.Label!, sign];
        validator.validNumberValueType = valid;
        field.SetSilently("0");
        return entry;
    }

    public static SceneObject ChoiceLine(string label, out Dropdown dropdown) =>
        LabelledLine(label, SmallChoice(out dropdown).Named(label).Width(FieldWidth));

    /// <summary>Builds a dropdown whose list is wider than the control itself.</summary>
    static SceneObject SmallChoice<TDropdown>(out TDropdown dropdown) where TDropdown : Dropdown, new()
    {
        var choice = Choice<TDropdown>().Get(out dropdown);
        dropdown.Caption!.Object.Fill(24, 66, 0, 0).Get<FittedText>()!.Size = Small;
        var list = dropdown.ListTemplate!.Rectangle;
        list.AnchorMin = list.AnchorMax;
        list.Pivot = new(1, 1);
        list.SizeDelta = new(ListWidth, list.SizeDelta.Y);
        return choice;
    }

    /// <summary>Builds a small button for the end of a row.</summary>
    public static SceneObject SmallButton(Sprite icon) =>
        Raised(ButtonStyle.Quiet, "Remove").Size(60, 60 + ButtonStyle.Lip).With(Art(icon, "Icon").Size(36, 36));

    /// <summary>Builds a list of tiles, each with a number next to it, and a button that adds a row.</summary>
    /// <param name="numbers">The heading above the numbers.</param>
    /// <param name="tilesToWarnAbout">
    /// Tiles that make no sense in this list, and the warning to show while one of them is selected.
    /// </param>
    public static SceneObject TileList<TField>(
        string numbers, string add, out TField field, (IEnumerable<BaseTileData> Tiles, string Reason)? tilesToWarnAbout = null)
        where TField : TileTypeIntCollectionField, new()
    {
        var list = Column(
            Row(Note("Tile").Grow(), Note(numbers).Width(NumberWidth + 12 + 60)).AsRow(spacing: 12).Padded(12, 0, 0, 0)
                .Hidden().Get(out SceneObject titles),
            Box("Items").AsColumn(spacing: 12, stretch: true).Add(out field),
            QuietButton(add, Icons.Plus, Small).Height(LineHeight + ButtonStyle.Lip).Get(out Button addButton))
            .AsColumn(spacing: 12, stretch: true);
        (field.titles, field.addButton, field.collectionItemPrefab) = (titles, addButton, TileItem());
        foreach (var tile in tilesToWarnAbout?.Tiles ?? []) Warn(field.collectionItemPrefab, tile, tilesToWarnAbout!.Value.Reason);
        return list;
    }

    static TileTypeIntCollectionItem TileItem()
    {
        Box("Item").AsColumn(spacing: 0, stretch: true).Add(out TileTypeIntCollectionItem item).With(
            Row(
                Box("Picture").Size(LineHeight, LineHeight).Get(out item.tileTypeVisualRoot),
                TileChoice(out item.tileType).Height(LineHeight).Width(0).Grow(),
                Number<IntInputFieldValueValidator>("Number", out item.valueField).Size(NumberWidth, LineHeight),
                SmallButton(Icons.Trash).OnClick(item, static i => i.Remove())).AsRow(spacing: 12));
        return item;
    }

    /// <summary>Adds a warning that is shown while the given tile is selected.</summary>
    static void Warn(TileTypeIntCollectionItem item, BaseTileData tile, string reason)
    {
        var warning = Text(reason, Small).Tinted(Coral).Named("Warning").Hidden();
        item.Object.With(warning).Add(out DropdownBasedUIState state);
        (state.dropdown, state.dropdownOptionBasedUIStates) =
            (item.tileType, [(TileTypeIntCollectionItem.GetLabel(tile), new() { { Bool.True, warning }, { Bool.False } })]);
    }

    /// <summary>Builds a dropdown whose list shows pictures and can be searched.</summary>
    static SceneObject TileChoice(out DropdownCallbacks dropdown)
    {
        var choice = SmallChoice(out dropdown).Add(out DropdownSearch search);
        var option = dropdown.ItemTemplate!;
        option.Text!.Object.Fill(84, 84, 0, 0);
        option.Object.Add(out TileVisualsDuplicator pictures).With(
            Box("Picture").Size(60, 60).Pin(Align.Left, 12).Get(out pictures.tileVisualsRoot));
        choice.With(Entry("Search", "Search").Fill().Hidden().Get(out search.searchVisibility).Get(out search.searchInput).With(
            Note("No matching tile").Pin(Align.BottomLeft, 24, -LineHeight).Hidden().Get(out search.nothingFound)));
        var above = search.searchVisibility.Add<Canvas>();
        above.OverrideSorting = true;
        above.SortingOrder = Dropdown.ListSortingOrder + 1;
        search.dropdownCallbacks = dropdown;
        return choice;
    }
}
