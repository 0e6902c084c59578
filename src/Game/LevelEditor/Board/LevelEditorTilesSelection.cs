namespace Zorvane.Scripts.LevelEditor;

/// <summary>The palette of tiles that the designer can place on the board.</summary>
[FrameOrder(-1)]
public sealed class LevelEditorTilesSelection : Component
{
    /// <summary>The number of gem types used by the game's levels.</summary>
    public const int GemKinds = 12;

    const int PlainTile = 0;
    /// <summary>The ID of a tile that is never offered, even if the catalogue contains it.</summary>
    const int ExcludedTile = 201;

    /// <summary>The parent of all tiles in the palette except the gems.</summary>
    public SceneObject contentParent = null!;
    /// <summary>The parent of the gems in the palette.</summary>
    public SceneObject gemsParent = null!;
    public Socket socketPrefab = null!;
    /// <summary>Explains how to edit the properties of the selected tile. Hidden if the tile has none.</summary>
    public SceneObject contentHint = null!;

    readonly List<Socket> sockets = [];
    TileCreator tileCreator = null!;
    IHotkeysEmitter hotkeys = null!;
    INavigation navigation = null!;

    [Inject]
    void Construct(TileCreator tileCreator, IHotkeysEmitter hotkeys, INavigation navigation)
    {
        this.tileCreator = tileCreator;
        this.hotkeys = hotkeys;
        this.navigation = navigation;
    }

    public IReadOnlyList<Socket> Sockets => sockets;
    public int? SelectedTileId { get; private set; }

    protected override void OnFirstFrame()
    {
        int[] ids = [PlainTile, .. TilesConfig.GetDebugTileIds(GemKinds)];
        foreach (var id in ids)
        {
            if (id != ExcludedTile) sockets.Add(CreateSocketWithTile(id));
        }
        OnSocketClick(sockets[0]);

        hotkeys.TileSelectPressed += SelectTile;
        hotkeys.GemTileSelectPressed += SelectGem;
    }

    protected override void OnDestroyed()
    {
        hotkeys.TileSelectPressed -= SelectTile;
        hotkeys.GemTileSelectPressed -= SelectGem;
    }

    /// <summary>Returns the tile in a cell of the palette, which contains either a base tile or an overlay.</summary>
    public static BaseTile ShownTile(Socket socket) => socket.Tile ?? socket.OverlayTile!;

    static int GetTileId(Socket socket) => ShownTile(socket).GetData().Id;

    Socket CreateSocketWithTile(int id)
    {
        var socket = socketPrefab.Instantiate(TilesConfig.IsGem(id) ? gemsParent : contentParent);
        socket.Initialize(new(), default);
        socket.OnSocketClicked += (_, clicked) => OnSocketClick(clicked);

        var tile = tileCreator.CreateTile(TilesConfig.GetTileById(id)!);
        tile.Object.SetParent(socket.Object);
        tile.Object.Fill();
        tile.SetShadow(TileShadowState.Off);
        tile.PlayStartAnimation();
        socket.SetTile(tile, setData: true);
        return socket;
    }

    void OnSocketClick(Socket clicked)
    {
        var id = GetTileId(clicked);
        if (id == SelectedTileId) return;

        foreach (var socket in sockets) socket.SetHint(socket == clicked);
        SelectedTileId = id;

        var editableProperties = EditablePropertyAttribute.Of(ShownTile(clicked).GetData());
        contentHint.SetActive(editableProperties.Any());
    }

    /// <summary>
    /// Selects a tile by its index. Ignores the indices of gems, which come last and have their own hotkeys.
    /// </summary>
    void SelectTile(int index)
    {
        var firstGem = sockets.Count(static socket => !TilesConfig.IsGem(GetTileId(socket)));
        if (index < firstGem) SelectByHotkey(sockets[index]);
    }

    void SelectGem(int index) => SelectByHotkey(sockets.Find(socket => GetTileId(socket) == index + 1));

    /// <summary>Selects a tile, unless the key was pressed in a test game or a dialog.</summary>
    void SelectByHotkey(Socket? socket)
    {
        if (socket is not null && navigation.Stack.Count == 0) OnSocketClick(socket);
    }
}
