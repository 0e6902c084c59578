namespace Zorvane.Scripts.LevelEditor;

/// <summary>All tiles that can lie on a board, to choose the one that is laid next.</summary>
[FrameOrder(-1)]
public sealed class LevelEditorTilesSelection : Component
{
    /// <summary>As many as levels of the game have.</summary>
    public const int GemKinds = 12;

    const int PlainTile = 0;
    /// <summary>Never offered, should a catalogue have it.</summary>
    const int WithheldTile = 201;

    /// <summary>Hold the special tiles and the gems.</summary>
    public SceneObject contentParent = null!, gemsParent = null!;
    public Socket socketPrefab = null!;
    /// <summary>Tells how to set what the chosen tile holds, if it holds anything.</summary>
    public SceneObject contentHint = null!;

    readonly List<Socket> sockets = [];
    TileCreator tileCreator = null!;
    IHotkeysEmitter hotkeys = null!;
    INavigation navigation = null!;

    [Inject]
    void Construct(TileCreator tileCreator, IHotkeysEmitter hotkeys, INavigation navigation) =>
        (this.tileCreator, this.hotkeys, this.navigation) = (tileCreator, hotkeys, navigation);

    public IReadOnlyList<Socket> Sockets => sockets;
    public int? SelectedTileId { get; private set; }

    protected override void OnFirstFrame()
    {
        foreach (var id in (IEnumerable<int>)[PlainTile, .. TilesConfig.GetDebugTileIds(GemKinds)])
            if (id != WithheldTile) sockets.Add(CreateSocketWithTile(id));
        OnSocketClick(sockets[0]);
        hotkeys.TileSelectPressed += SelectTile;
        hotkeys.GemTileSelectPressed += SelectGem;
    }

    protected override void OnDestroyed()
    {
        hotkeys.TileSelectPressed -= SelectTile;
        hotkeys.GemTileSelectPressed -= SelectGem;
    }

    /// <summary>The tile that a cell shows: its base tile, or else what lies over others.</summary>
    public static BaseTile ShownTile(Socket socket) => socket.Tile ?? socket.OverlayTile!;

    static int IdOf(Socket socket) => ShownTile(socket).GetData().Id;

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
        var id = IdOf(clicked);
        if (id == SelectedTileId) return;
        foreach (var socket in sockets) socket.SetHint(socket == clicked);
        SelectedTileId = id;
        contentHint.SetActive(EditablePropertyAttribute.Of(ShownTile(clicked).GetData()).Any());
    }

    /// <summary>The gems come after all other tiles.</summary>
    void SelectTile(int index) =>
        OnKey(index < sockets.Count(static socket => !TilesConfig.IsGem(IdOf(socket))) ? sockets[index] : null);

    void SelectGem(int index) => OnKey(sockets.Find(socket => IdOf(socket) == index + 1));

    /// <summary>What is pressed in a test game, or for a question, chooses no tile.</summary>
    void OnKey(Socket? socket)
    {
        if (socket is not null && navigation.Stack.Count == 0) OnSocketClick(socket);
    }
}
