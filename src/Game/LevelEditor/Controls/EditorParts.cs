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
        var foldedIcon = Art(Icons.Forward, "Folded").Tinted(QuietInk).Size(36, 36).Pin(Align.Left, 12);
        var unfoldedIcon = Art(Icons.Down, "Unfolded").Tinted(QuietInk).Size(36, 36).Pin(Align.Left, 12);
        var name = Title(title, Normal).Pin(Align.Left, 60);
        var header = ListItem("Header", (int)LineHeight, out Toggle toggle)
            .Add(out CanvasGroup headerGroup)
            .With(foldedIcon, unfoldedIcon, name);
        headerGroup.IgnoreParents = true;   // can be collapsed even if no level is open
        toggle.SetSilently(true);

        var content = Box("Lines").AsColumn(spacing: 12, stretch: true).With(lines);
        var section = Box(title).AsColumn(spacing: 12, stretch: true).Add(out ToggleBasedUIState folding);
        folding.toggle = toggle;
        folding.state = new() { { Bool.True, unfoldedIcon, content }, { Bool.False, foldedIcon } };
        return section.With(header, content);
    }

    /// <summary>Builds a row with a label and a control.</summary>
    public static SceneObject LabelledLine(string label, SceneObject control)
    {
        var text = Text(label, Small).Wrapped().Aligned(Align.Left).FillRest();
        control.Height(LineHeight);
        return Row(text, control).AsRow(spacing: 12).Padded(left: 12, right: 0, top: 0, bottom: 0);
    }

    public static SceneObject TextLine(string label, out TextField field) =>
        LabelledLine(label, Entry("", label).Width(LongFieldWidth).Get(out field));

    /// <summary>Builds a field that accepts any text, but marks invalid numbers.</summary>
    public static SceneObject NumberLine<TValidator>(
        string label,
        out TextField field,
        NumberValueType valid = NumberValueType.Positive)
        where TValidator : BaseNumberInputFieldValueValidator, new() =>
        LabelledLine(label, Number<TValidator>(label, out field, valid).Width(FieldWidth));

    static SceneObject Number<TValidator>(
        string name,
        out TextField field,
        NumberValueType valid = NumberValueType.Positive)
        where TValidator : BaseNumberInputFieldValueValidator, new()
    {
        var entry = Entry("", name).Get(out field).Add(out TValidator validator);
        var invalidSign = Title("!", Normal)
            .Tinted(Color.Clear)
            .Named("Invalid")
            .Pin(Align.Right, 18)
            .Get(out TextLabel signLabel);
        entry.With(invalidSign);

        validator.inputField = field;
        validator.colorChangeTargets = [field.Label!, signLabel];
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
        var caption = dropdown.Caption!.Object.Fill(left: 24, right: 66, top: 0, bottom: 0);
        caption.Get<FittedText>()!.Size = Small;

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
        string numbers,
        string add,
        out TField field,
        (IEnumerable<BaseTileData> Tiles, string Reason)? tilesToWarnAbout = null)
        where TField : TileTypeIntCollectionField, new()
    {
        var tileTitle = Note("Tile").Grow();
        var numberTitle = Note(numbers).Width(NumberWidth + 12 + 60);   // above the numbers and the remove buttons
        var titles = Row(tileTitle, numberTitle)
            .AsRow(spacing: 12)
            .Padded(left: 12, right: 0, top: 0, bottom: 0)
            .Hidden();
        var items = Box("Items").AsColumn(spacing: 12, stretch: true).Add(out field);
        var addButton = QuietButton(add, Icons.Plus, Small)
            .Height(LineHeight + ButtonStyle.Lip)
            .Get(out field.addButton);

        field.titles = titles;
        field.collectionItemPrefab = TileItem();
        if (tilesToWarnAbout is { } warning)
        {
            foreach (var tile in warning.Tiles) Warn(field.collectionItemPrefab, tile, warning.Reason);
        }
        return Column(titles, items, addButton).AsColumn(spacing: 12, stretch: true);
    }

    static TileTypeIntCollectionItem TileItem()
    {
        var root = Box("Item").AsColumn(spacing: 0, stretch: true).Add(out TileTypeIntCollectionItem item);

        var picture = Box("Picture").Size(LineHeight, LineHeight).Get(out item.tileTypeVisualRoot);
        var choice = TileChoice(out item.tileType).Height(LineHeight).FillRest();
        var number = Number<IntInputFieldValueValidator>("Number", out item.valueField).Size(NumberWidth, LineHeight);
        var removeButton = SmallButton(Icons.Trash).OnClick(item, static i => i.Remove());

        root.With(Row(picture, choice, number, removeButton).AsRow(spacing: 12));
        return item;
    }

    /// <summary>Adds a warning that is shown while the given tile is selected.</summary>
    static void Warn(TileTypeIntCollectionItem item, BaseTileData tile, string reason)
    {
        var warning = Text(reason, Small).Tinted(Coral).Named("Warning").Hidden();
        item.Object.With(warning).Add(out DropdownBasedUIState warningState);

        var option = TileTypeIntCollectionItem.GetLabel(tile);
        warningState.dropdown = item.tileType;
        warningState.dropdownOptionBasedUIStates = [(option, new() { { Bool.True, warning }, { Bool.False } })];
    }

    /// <summary>Builds a dropdown whose list shows pictures and can be searched.</summary>
    static SceneObject TileChoice(out DropdownCallbacks dropdown)
    {
        var choice = SmallChoice(out dropdown).Add(out DropdownSearch search);
        search.dropdownCallbacks = dropdown;

        var option = dropdown.ItemTemplate!;
        option.Text!.Object.Fill(left: 84, right: 84, top: 0, bottom: 0);
        option.Object.Add(out TileVisualsDuplicator pictures);
        var picture = Box("Picture").Size(60, 60).Pin(Align.Left, 12).Get(out pictures.tileVisualsRoot);
        option.Object.With(picture);

        var searchField = Entry("Search", "Search")
            .Fill()
            .Hidden()
            .Get(out search.searchVisibility)
            .Get(out search.searchInput);
        var nothingFound = Note("No matching tile")
            .Pin(Align.BottomLeft, 24, -LineHeight)
            .Hidden()
            .Get(out search.nothingFound);
        searchField.With(nothingFound);

        var aboveList = searchField.Add<Canvas>();
        aboveList.OverrideSorting = true;
        aboveList.SortingOrder = Dropdown.ListSortingOrder + 1;
        return choice.With(searchField);
    }
}
