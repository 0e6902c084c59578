namespace Zorvane.Scripts.LevelEditor;

/// <summary>A kind of tile and a number that belongs to it.</summary>
public sealed class TileTypeIntCollectionItem : BaseCollectionItem<TileTypeIntCollectionItem>
{
    /// <param name="TileType">The id of the tile.</param>
    public readonly record struct TileTypeIntCollectionItemData(int TileType, int AuxiliaryValue);

    public DropdownCallbacks tileType = null!;
    /// <summary>Holds the picture of the chosen tile.</summary>
    public SceneObject tileTypeVisualRoot = null!;
    public TextField valueField = null!;
    public int defaultValue = 1;

    readonly Dictionary<string, int> tileIdByLabel = [];
    readonly Dictionary<int, string> labelByTileId = [];

    /// <summary>Has the tiles to choose from, and their pictures.</summary>
    public LevelEditorTilesSelection tileTypeSelector { private get; set; } = null!;

    public static string LabelOf(BaseTileData tile) => $"{tile.Type} ID: {tile.Id}";

    public string TileType => tileType.SelectedText;
    public int TileId => tileIdByLabel.GetValueOrDefault(TileType);
    public string Value => valueField.Text;

    public override void Init()
    {
        tileType.Changed.Add(OnTileTypeChanged);
        tileType.OnItemCreated += ShowPictureOfOption;
        valueField.Changed.Add(OnValueTyped);
        PrepareTileTypeOptions();
        Choose(0);
        valueField.Text = $"{defaultValue}";
    }

    public override void DeInit()
    {
        tileType.Changed.Remove(OnTileTypeChanged);
        tileType.OnItemCreated -= ShowPictureOfOption;
        valueField.Changed.Remove(OnValueTyped);
    }

    /// <summary>A tile that is not among those to choose from changes nothing.</summary>
    public void SetData(TileTypeIntCollectionItemData data)
    {
        if (OptionOf(data.TileType) is not (>= 0 and var option)) return;
        Choose(option);
        valueField.Text = $"{data.AuxiliaryValue}";
    }

    /// <summary>Zeros while there is no number in the field.</summary>
    public TileTypeIntCollectionItemData GetData()
    {
        if (!tileIdByLabel.TryGetValue(TileType, out var id))
            ZorvaneLogger.LogError($"Tile type ({TileType}) can't be converted into int.");
        else if (!int.TryParse(Value, out var number)) ZorvaneLogger.LogError($"Value ({Value}) can't be converted into int.");
        else return new(id, number);
        return default;
    }

    /// <summary>-1 for a tile that is not among those to choose from.</summary>
    int OptionOf(int tile) => labelByTileId.TryGetValue(tile, out var label) ? Array.IndexOf([.. tileType.Options], label) : -1;

    void PrepareTileTypeOptions()
    {
        tileIdByLabel.Clear();
        labelByTileId.Clear();
        foreach (var id in TilesConfig.GetDebugTileIds(LevelEditorTilesSelection.GemKinds).Order())
        {
            if (FindTile(id) is not { } tile) continue;
            var label = LabelOf(tile.GetData());
            (tileIdByLabel[label], labelByTileId[id]) = (id, label);
        }
        tileType.ClearOptions();
        tileType.AddOptions(labelByTileId.Values);
    }

    BaseTile? FindTile(int id) =>
        tileTypeSelector.Sockets.Select(LevelEditorTilesSelection.ShownTile).FirstOrDefault(tile => tile.GetData().Id == id);

    /// <summary>Tells it even if the same one was chosen before: the options may be others.</summary>
    void Choose(int option)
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
        if (tileIdByLabel.TryGetValue(TileType, out var id)) TileVisualsDuplicator.Duplicate(FindTile(id)!, tileTypeVisualRoot);
    }

    void ShowPictureOfOption(DropdownCallbacks.ItemWrapper option) =>
        option.Object.Get<TileVisualsDuplicator>()?.Duplicate(FindTile(tileIdByLabel[option.Text.Text])!);
}
