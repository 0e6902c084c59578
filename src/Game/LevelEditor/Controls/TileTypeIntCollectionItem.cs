namespace Zorvane.Scripts.LevelEditor;

/// <summary>A row with a tile type and a number.</summary>
public sealed class TileTypeIntCollectionItem : BaseCollectionItem<TileTypeIntCollectionItem>
{
    /// <param name="TileType">The ID of the tile.</param>
    public readonly record struct TileTypeIntCollectionItemData(int TileType, int AuxiliaryValue);

    public DropdownCallbacks tileType = null!;
    /// <summary>The parent of the selected tile's picture.</summary>
    public SceneObject tileTypeVisualRoot = null!;
    public TextField valueField = null!;
    public int defaultValue = 1;

    readonly Dictionary<string, int> tileIdByLabel = [];
    readonly Dictionary<int, string> labelByTileId = [];

    /// <summary>Provides the available tiles and their pictures.</summary>
    public LevelEditorTilesSelection tileTypeSelector { private get; set; } = null!;

    public static string GetLabel(BaseTileData tile) => $"{tile.Type} ID: {tile.Id}";

    public string TileType => tileType.SelectedText;
    public int TileId => tileIdByLabel.GetValueOrDefault(TileType);
    public string Value => valueField.Text;

    public override void Init()
    {
        tileType.Changed.Add(OnTileTypeChanged);
        tileType.OnItemCreated += ShowPictureOfOption;
        valueField.Changed.Add(OnValueTyped);

        PrepareTileTypeOptions();
        SelectOption(0);
        valueField.Text = $"{defaultValue}";
    }

    public override void DeInit()
    {
        tileType.Changed.Remove(OnTileTypeChanged);
        tileType.OnItemCreated -= ShowPictureOfOption;
        valueField.Changed.Remove(OnValueTyped);
    }

    /// <summary>
    /// Selects a tile and sets its number. Adds an option for an unknown tile, so that the level keeps it.
    /// </summary>
    public void SetData(TileTypeIntCollectionItemData data)
    {
        if (!labelByTileId.ContainsKey(data.TileType)) AddUnknownTile(data.TileType);

        var option = Array.IndexOf([.. tileType.Options], labelByTileId[data.TileType]);
        SelectOption(option);
        valueField.Text = $"{data.AuxiliaryValue}";
    }

    /// <summary>Returns the selected tile and its number, or zeros if either is invalid.</summary>
    public TileTypeIntCollectionItemData GetData()
    {
        if (!tileIdByLabel.TryGetValue(TileType, out var id))
        {
            ZorvaneLogger.LogError($"Tile type ({TileType}) can't be converted into int.");
            return default;
        }
        if (!int.TryParse(Value, out var number))
        {
            ZorvaneLogger.LogError($"Value ({Value}) can't be converted into int.");
            return default;
        }
        return new(id, number);
    }

    void AddUnknownTile(int id)
    {
        var label = $"Unknown ID: {id}";
        tileIdByLabel[label] = id;
        labelByTileId[id] = label;
        tileType.AddOptions([label]);
    }

    void PrepareTileTypeOptions()
    {
        tileIdByLabel.Clear();
        labelByTileId.Clear();
        foreach (var id in TilesConfig.GetDebugTileIds(LevelEditorTilesSelection.GemKinds).Order())
        {
            var tile = FindTile(id);
            if (tile is null) continue;

            var label = GetLabel(tile.GetData());
            tileIdByLabel[label] = id;
            labelByTileId[id] = label;
        }

        tileType.ClearOptions();
        tileType.AddOptions(labelByTileId.Values);
    }

    BaseTile? FindTile(int id) => tileTypeSelector.Sockets
        .Select(LevelEditorTilesSelection.ShownTile)
        .FirstOrDefault(tile => tile.GetData().Id == id);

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
        ShowPicture();
    }

    void OnValueTyped(string text) => RaiseValueChanged();

    void ShowPicture()
    {
        foreach (var old in tileTypeVisualRoot.Children) old.Destroy();
        if (!tileIdByLabel.TryGetValue(TileType, out var id)) return;
        if (FindTile(id) is { } tile) TileVisualsDuplicator.Duplicate(tile, tileTypeVisualRoot);
    }

    void ShowPictureOfOption(DropdownCallbacks.ItemWrapper option)
    {
        var duplicator = option.Object.Get<TileVisualsDuplicator>();
        if (duplicator is null) return;

        var id = tileIdByLabel[option.Text.Text];
        if (FindTile(id) is { } tile) duplicator.Duplicate(tile);
    }
}
