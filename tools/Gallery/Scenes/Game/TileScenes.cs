/*
 * Shows a table of tiles and drives their animations with keys, so that a script can picture each
 * stage. The scenes differ only in their scripts and in whether goal counters are added;
 * TileTable.Build makes the table for all of them. On its first frame the table creates the tiles
 * and keeps them in one list. On later frames it drops the destroyed ones, updates the set of keys
 * that are on, and applies the pressed keys to every remaining tile.
 */
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>The nine kinds of tiles and their animations.</summary>
static class TileScenes
{
    /// <summary>
    /// L, G, H and E are pressed a second time after their picture, which turns the effect off
    /// before the next one is shown. C comes last because nothing here undoes it.
    /// </summary>
    const string Kinds = """
        wait 0.5; picture rest; key L; wait 0.2; picture lit; key L; key G; wait 0.2; picture greyed; key G
        key H; wait 0.5; picture hinted; key H
        key U; wait 0.2; picture landed; key U; key E; wait 0.2; picture ended; key E; wait 0.2
        key C; wait 0.1; picture closing; wait 0.1; picture closing2; wait 0.3; picture closed
        """;

    /// <summary>
    /// Kinds begins with a wait and does not show the tiles itself, so Q goes in front, with a
    /// semicolon to separate the steps.
    /// </summary>
    [Demo("tiles/kinds", Script = "key Q;" + Kinds)]
    static SceneObject AllKinds() => TileTable.Build();

    /// <summary>
    /// Q is left out here because the start animation is what brings the tiles in.
    /// </summary>
    [Demo("tiles/open", Script = """
        wait 0.1; key O; wait 0.1; picture; wait 0.06; picture; wait 0.06; picture; wait 0.1; picture; wait 0.2; picture
        wait 1.2; picture; wait 0.4; picture; wait 0.3; picture
        """)]
    static SceneObject Open() => TileTable.Build();

    /// <summary>
    /// The tiles are shown with Q and left to settle before P, so the pictures hold only the place
    /// animation.
    /// </summary>
    [Demo("tiles/place", Script = """
        key Q; wait 0.3; key P; picture; picture; wait 0.03; picture
        wait 0.03; picture; wait 0.05; picture; wait 0.05; picture
        wait 0.1; picture
        """)]
    static SceneObject Place() => TileTable.Build();

    /// <summary>
    /// M is pressed three times because some tiles need several clears, and a covered tile can go
    /// only after its cover is gone.
    /// </summary>
    [Demo("tiles/merge", Script = """
        key Q; wait 0.7; key M; wait 0.05; picture; wait 0.05; picture
        wait 0.05; picture; wait 0.1; picture; wait 0.1; picture
        wait 0.15; picture; wait 0.3; picture; wait 0.7; picture
        key M; wait 0.1; picture; wait 0.2; picture; wait 0.3; picture; wait 1; picture
        key M; wait 0.2; picture; wait 0.2; picture; wait 0.3; picture; wait 1; picture
        """)]
    static SceneObject Merge() => TileTable.Build();

    /// <summary>
    /// The goal counters give the cleared tiles somewhere to be collected, which the merge scene
    /// does not have.
    /// </summary>
    [Demo("tiles/collect", Script = """
        key Q; wait 0.7; key M; wait 0.05; picture; wait 0.1; picture
        wait 0.1; picture; wait 0.1; picture; wait 0.1; picture
        wait 0.15; picture; wait 0.3; picture; wait 0.9; picture
        """)]
    static SceneObject Collect() => TileTable.Build(hasGoals: true);
}

/// <summary>
/// Tiles of all kinds, controlled by keys: Q shows the tiles immediately, O with their start animation, P places them,
/// M clears them, L highlights, G greys out, H shows a hint, U shows the shadow of a landing tile, E ends the game, C
/// completes all goals.
/// </summary>
sealed class TileTable : UIScreenWithoutIntent
{
    /// <summary>
    /// The side of a normal tile. Places are given in multiples of it, so changing it scales the
    /// whole table.
    /// </summary>
    const float Side = 150;

    /// <summary>
    /// The order decides the place: three to a row, filled from the left. Ids must differ, because
    /// AddGoals uses them as dictionary keys and a duplicate would throw.
    /// </summary>
    readonly BaseTileData[] models =
    [
        new SimpleTileData(),
        new GemTileData { Id = 7 },
        new AppleBushTileData { Id = 100, ClearsLeft = 3 },
        new LetterBoxTileData { Id = 200, ClearsLeft = 9 },
        new ToyBlockTileData { Id = 700, ClearsLeft = 2 },
        new BlockerTileData { Id = 400 },
        new IceTileData { Id = 500 },
        new BubbleTileData { Id = 300 },
        new MultiCollect2X2TileData { Id = 600, ClearsLeft = 6 },
    ];

    /// <summary>
    /// Holds every tile made by Add, including the simple ones under overlays, so it can be longer
    /// than the list of models.
    /// </summary>
    readonly List<BaseTile> tiles = [];
    /// <summary>The keys whose effect is currently on. Pressing them again turns it off.</summary>
    readonly HashSet<Key> on = [];
    /// <summary>
    /// One material is shared by all tiles that show the end of the game.
    /// </summary>
    readonly Material grey = new(Effect.Grey);
    GameGoalsViewController goals = null!;
    bool hasGoals;

    /// <summary>
    /// The flag is set after the component is added, so it has to be read no earlier than
    /// OnFirstFrame. Reading it in a constructor would give false.
    /// </summary>
    public static SceneObject Build(bool hasGoals = false)
    {
        var root = Box("Tiles").Size(1080, 1200).Add(out TileTable table);
        table.hasGoals = hasGoals;
        return root;
    }

    protected override void OnFirstFrame()
    {
        // The configuration and the creator are initialized before the first CreateTile call, and
        // the counters are connected to the creator before any tile exists.
        TilesConfig.Initialize();
        var creator = Object.Add<TileCreator>();
        var objective = new Objective([], new() { Steps = [new(Target: 9, new(new(1), Probability: 1), default)] });
        creator.Initialize(gemsConfig: null, objective, CollectionEventsAssets.Create(), collectionProgressView: null);

        goals = Object.Add<GameGoalsViewController>();
        if (hasGoals) AddGoals(creator);

        // An additional collectible tile at height 480, above the top row of the table at 240.
        Add(creator, new SimpleTileData { IsCollectible = true }, new(0, 3.2f * Side));
        for (var i = 0; i < models.Length; i++)
        {
            var column = i % 3;
            var row = i / 3;
            // The middle column is at zero and the steps are 2.1 sides, or 315, which leaves room
            // for a tile of double size. For example, index 5 has column 2 and row 1, which gives
            // (315, -75).
            var place = new Vector2((column - 1) * 2.1f, 1.6f - row * 2.1f) * Side;
            // An overlay needs a tile to lie on. Both get exactly the same place, which is how
            // Clear recognizes a covered tile.
            if (models[i].Layer == TileLayer.Overlay) Add(creator, new SimpleTileData(), place);
            Add(creator, models[i], place);
        }
    }

    /// <summary>Adds the counters of a game whose goal is to collect five tiles of each kind.</summary>
    void AddGoals(TileCreator creator)
    {
        // The panel is attached and injected before its counters are initialized below.
        var panel = TilesCollectCounterPanel.Build().Get(out TilesCollectCounterPanel counters).Pin(Align.Top);
        goals.tilesCollectCounter = counters;
        panel.SetParent(Object);
        Scene.Container.Inject(panel);
        panel.Rectangle.LocalScale = new(0.8f);

        // Maps the id of each model to the required amount of five.
        var required = models.ToDictionary(static m => m.Id, static _ => 5);
        counters.Initialize(creator, required, new Dictionary<int, int>(), showStartAnimation: false);
    }

    /// <summary>
    /// Expects an initialized creator. The tile is registered in the list, since OnFrame reaches
    /// only tiles that are there.
    /// </summary>
    void Add(TileCreator creator, BaseTileData model, Vector2 place)
    {
        var tile = creator.CreateTile(model);
        tile.Object.SetParent(Object);
        tile.Rectangle.AnchoredPosition = place;
        tile.Rectangle.SizeDelta = new(model.Type == TileType.Big ? 2 * Side : Side);
        tiles.Add(tile);
    }

    protected override void OnFrame()
    {
        // Cleared tiles may have been destroyed since the last frame, and calling them below would
        // fail.
        tiles.RemoveAll(static tile => !tile.Alive());

        foreach (var key in (Key[])[Key.L, Key.G, Key.H, Key.E])
        {
            // Remove returns true if the key was on, and then nothing is added. The first press
            // therefore turns the key on and the second turns it off. This happens once per frame
            // before the loop over the tiles, so all of them see the same state.
            if (Keys.Down(key) && !on.Remove(key)) on.Add(key);
        }

        // Nothing called here may add to the list or remove from it, as that would break the
        // enumeration. Destroyed tiles wait for the next frame.
        foreach (var tile in tiles)
        {
            if (Keys.Down(Key.Q)) tile.SetVisibility(true);
            if (Keys.Down(Key.O)) tile.PlayStartAnimation();
            if (Keys.Down(Key.P)) Place(tile);
            if (Keys.Down(Key.M)) Clear(tile);
            if (Keys.Down(Key.C)) tile.SetGoalReachedUIState(collectAnim: false);
            if (Keys.Down(Key.L)) tile.Highlighted.Value = on.Contains(Key.L);
            if (Keys.Down(Key.G)) tile.Inactive.Value = on.Contains(Key.G);
            if (Keys.Down(Key.H)) tile.SetHint(on.Contains(Key.H));
            if (Keys.Down(Key.U)) tile.SetShadow(TileShadowState.PlaceInGrid);
            if (Keys.Down(Key.E)) ShowEndOfGame(tile, on.Contains(Key.E));
        }
    }

    void ShowEndOfGame(BaseTile tile, bool hasEnded)
    {
        if (hasEnded) tile.SetEndGameState(grey);
        else tile.ResetEndGameState();
    }

    /// <summary>
    /// Starts the animation while the tile is displaced by (30, 40), then puts it back. The
    /// position is unchanged on return, which matters because Clear compares positions exactly.
    /// </summary>
    static void Place(BaseTile tile)
    {
        var cell = tile.Rectangle.AnchoredPosition;
        tile.Rectangle.AnchoredPosition = cell + new Vector2(30, 40);
        tile.PlayPlaceAnimation();
        tile.Rectangle.AnchoredPosition = cell;
    }

    void Clear(BaseTile tile)
    {
        var at = tile.Rectangle.AnchoredPosition;
        // A tile is skipped while another one at the same position blocks it. Since the cover
        // stays in the list for the rest of the frame, one press of M never clears both.
        var covered = tiles.Exists(other =>
            other.BlocksOtherLayerTileCollection && other != tile && other.Rectangle.AnchoredPosition == at);
        if (covered) return;

        // A big tile is collected twice per press, so three presses make six calls. The animation
        // receives the same number and has to follow the Collect calls.
        var clears = tile.GetData().Type == TileType.Big ? 2 : 1;
        for (var i = 0; i < clears; i++) tile.Collect();
        tile.DoMergeAnimation(goals, clears);
    }
}
