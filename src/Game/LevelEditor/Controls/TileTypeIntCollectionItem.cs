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

    /// <summary>Selects a tile and sets its number. Does nothing if the tile is not available.</summary>
    public void SetData(TileTypeIntCollectionItemData data)
    {
        var option = GetOptionIndex(data.TileType);
        if (option < 0) return;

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

    /// <summary>Returns the index of the tile among the options, or -1 if it is not available.</summary>
    int GetOptionIndex(int tile)
    {
        if (!labelByTileId.TryGetValue(tile, out var label)) return -1;
        return Array.IndexOf([.. tileType.Options], label);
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
        if (tileIdByLabel.TryGetValue(TileType, out var id))
        {
            TileVisualsDuplicator.Duplicate(FindTile(id)!, tileTypeVisualRoot);
        }
    }

    void ShowPictureOfOption(DropdownCallbacks.ItemWrapper option)
    {
        var duplicator = option.Object.Get<TileVisualsDuplicator>();
        if (duplicator is null) return;

        var id = tileIdByLabel[option.Text.Text];
        duplicator.Duplicate(FindTile(id)!);
    }
}
