namespace Zorvane.Scripts.LevelEditor;

/// <summary>A row with a dropdown of tiles and a number, such as how many of them the player has to collect.</summary>
public sealed class TileTypeIntCollectionItem : BaseCollectionItem<TileTypeIntCollectionItem>
{
    /// <param name="TileType">The ID of the tile.</param>
    /// <param name="AuxiliaryValue">The number next to the tile.</param>
    public readonly record struct TileTypeIntCollectionItemData(int TileType, int AuxiliaryValue);

    public DropdownCallbacks tileType = null!;
    /// <summary>The parent of the selected tile's picture.</summary>
    public SceneObject tileTypeVisualRoot = null!;
    public TextField valueField = null!;
    public int defaultValue = 1;

    /// <summary>The IDs of the tiles that can be selected, in the order of the dropdown's options.</summary>
    readonly OrderedDictionary<string, int> tileIdByLabel = [];

    /// <summary>The editor's palette. Provides the available tiles and their pictures.</summary>
    public LevelEditorTilesSelection tileTypeSelector { private get; set; } = null!;

    public static string GetLabel(BaseTileData tile) => $"{tile.Type} ID: {tile.Id}";

    /// <summary>The label of the selected tile.</summary>
    public string TileType => tileType.SelectedText;
    public string Value => valueField.Text;

    public override void Init()
    {
        tileType.Changed.Add(OnTileTypeChanged);
        tileType.OnItemCreated += ShowPictureInList;
        valueField.Changed.Add(OnValueTyped);

        PrepareTileTypeOptions();
        SelectOption(0);
        valueField.Text = $"{defaultValue}";
    }

    public override void DeInit()
    {
        tileType.Changed.Remove(OnTileTypeChanged);
        tileType.OnItemCreated -= ShowPictureInList;
        valueField.Changed.Remove(OnValueTyped);
    }

    /// <summary>
    /// Selects a tile and sets its number. If the dropdown does not offer the tile, adds an option for it, so that the
    /// level keeps it.
    /// </summary>
    public void SetData(TileTypeIntCollectionItemData data)
    {
        var tile = FindTile(data.TileType);
        var label = tile is null ? $"Unknown ID: {data.TileType}" : GetLabel(tile.GetData());
        var isNew = tileIdByLabel.TryAdd(label, data.TileType);
        if (isNew) tileType.AddOptions([label]);

        SelectOption(tileIdByLabel.IndexOf(label));
        valueField.Text = $"{data.AuxiliaryValue}";
    }

    /// <summary>
    /// Returns the selected tile and its number. An invalid number counts as 0, so that the level keeps the tile even
    /// if it is saved while the designer is typing.
    /// </summary>
    public TileTypeIntCollectionItemData GetData()
    {
        var isTileKnown = tileIdByLabel.TryGetValue(TileType, out var id);
        if (!isTileKnown) ZorvaneLogger.LogError($"Tile type ({TileType}) can't be converted into int.");

        var isNumber = int.TryParse(Value, out var number);
        if (!isNumber) ZorvaneLogger.LogError($"Value ({Value}) can't be converted into int.");

        return new(id, number);
    }

    void PrepareTileTypeOptions()
    {
        tileIdByLabel.Clear();
        foreach (var id in TilesConfig.GetDebugTileIds(LevelEditorTilesSelection.GemKinds).Order())
        {
            if (FindTile(id) is { } tile) tileIdByLabel.Add(GetLabel(tile.GetData()), id);
        }

        tileType.ClearOptions();
        tileType.AddOptions(tileIdByLabel.Keys);
    }

    BaseTile? FindTile(int id) => tileTypeSelector.Sockets
        .Select(LevelEditorTilesSelection.ShownTile)
        .FirstOrDefault(tile => tile.GetData().Id == id);

    BaseTile? FindTile(string label) => tileIdByLabel.TryGetValue(label, out var id) ? FindTile(id) : null;

    /// <summary>
    /// Selects an option. Raises <see cref="Dropdown.Changed"/> even if the index stays the same, because the options
    /// may have changed.
    /// </summary>
    void SelectOption(int option)
    {
        tileType.SetSilently(option);
        tileType.Changed.Invoke(option);
    }

    void OnTileTypeChanged(int option)
    {
        RaiseValueChanged();
        ShowSelectedPicture();
    }

    void OnValueTyped(string text) => RaiseValueChanged();

    void ShowSelectedPicture()
    {
        foreach (var old in tileTypeVisualRoot.Children) old.Destroy();
        if (FindTile(TileType) is { } tile) TileVisualsDuplicator.Duplicate(tile, tileTypeVisualRoot);
    }

    void ShowPictureInList(DropdownCallbacks.ItemWrapper option)
    {
        if (FindTile(option.Text.Text) is { } tile) option.Object.Get<TileVisualsDuplicator>()?.Duplicate(tile);
    }
}
