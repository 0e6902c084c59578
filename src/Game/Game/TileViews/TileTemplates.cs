using System.Numerics;
using Zorvane.Engine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>The templates of all tiles, by the id in the catalogue. They fill the cell that they are put on.</summary>
static class TileTemplates
{
    const float Side = 100, Gap = 3;

    static readonly Dictionary<int, Func<BaseTile>> builders = new()
    {
        [0] = static () => Build<SimpleTile, SimpleTileData, SimpleTileAnimator>("SimpleTile", Tiles.Plain, TileGraphs.Plain),
        [1] = BuildGem,
        [100] = static () => BuildCounting<AppleBushTile, AppleBushTileData, AppleBushTileAnimator>("AppleBush", Tiles.AppleBush, Tiles.ApplePlaces, Tiles.AppleSize, Tiles.Apple),
        [200] = BuildLetterBox,
        [300] = BuildBubble,
        [400] = static () => Build<BlockerTile, BlockerTileData, BlockerTileAnimator>("Blocker", Tiles.Blocker, TileGraphs.Giving),
        [500] = BuildIce,
        [600] = BuildBig,
        [700] = static () => BuildCounting<ToyBlockTile, ToyBlockTileData, ToyBlockTileAnimator>("ToyBlock", Tiles.ToyBlock, Tiles.ToyPlaces, Tiles.ToySize, Tiles.ToyBlue, Tiles.ToyPurple),
    };

    static readonly Dictionary<int, BaseTile> built = [];

    static TileTemplates() => Statics.OnReset(built.Clear);

    public static IEnumerable<int> Ids => builders.Keys;

    public static BaseTile? Find(int id)
    {
        if (!built.TryGetValue(id, out var tile) && builders.TryGetValue(id, out var build)) built.Add(id, tile = build());
        return tile;
    }

    /// <summary>The picture by which goals name a tile.</summary>
    public static AbstractCollectibleTileView BuildCollectible(int id, TileType type)
    {
        var art = type switch
        {
            TileType.Gem => Tiles.Gem((id - 1) % 12 + 1),
            TileType.AppleBush => Tiles.Apple,
            TileType.LetterBox => Tiles.Letter,
            TileType.Bubble => Tiles.Bubble,
            TileType.Ice => Tiles.Ice,
            TileType.Big => Tiles.Blossom,
            TileType.ToyBlock => Tiles.ToyBlue,
            _ => Tiles.Plain,
        };
        Box("Collectible").Size(Side, Side).Add(out SimpleCollectibleTileView view).Add(out view.canvasGroup!).With(Art(art).Fill().Get(out view.tile!));
        return view;
    }

    static TTile Build<TTile, TData, TAnimator>(string name, Sprite body, AnimatorGraph graph)
        where TTile : Tile<TData, TAnimator>, new() where TData : BaseTileData where TAnimator : BaseTileAnimator<TData>, new()
    {
        Box(name).Size(Side, Side).Add(out TTile tile).Add(out TAnimator look).Add(out Animator animator).With(
            Over(Tiles.Shadow, 0, out look.shadow),
            Art(body, "Body").Fill(Gap).With(
                Over(Tiles.Gold, 0, out look.highlightedLook),
                Over(Tiles.Greyed, 0, out look.inactiveLook)),
            Over(Tiles.Hint, 0, out look.hintLook));
        animator.Graph = graph;
        (look.animator, tile.tileAnimator) = (animator, look);
        return tile;
    }

    /// <summary>Lies over the tile, unseen until it is asked for.</summary>
    static SceneObject Over(Sprite art, float around, out Graphic? look)
    {
        var o = Art(art).Fill(around).Get(out look);
        look!.Color = look.Color with { A = 0 };
        look.Enabled = false;
        return o;
    }

    static GemTile BuildGem()
    {
        var tile = Build<GemTile, GemTileData, GemTileAnimator>("GemTile", Tiles.GemBed, TileGraphs.Plain);
        Body(tile).With(Art(Tiles.Gem(1), "Gem").Fill(10).Get(out tile.tileAnimator.gem!));
        tile.tileAnimator.gem.Object.MoveFirst();
        return tile;
    }

    static TTile BuildCounting<TTile, TData, TAnimator>(string name, Sprite body, IReadOnlyList<Vector2> places, float size, params Sprite[] things)
        where TTile : Tile<TData, TAnimator>, new() where TData : MultiClearTileData where TAnimator : CountingTileAnimator<TData>, new()
    {
        var tile = Build<TTile, TData, TAnimator>(name, body, TileGraphs.Giving);
        foreach (var place in places)
        {
            Body(tile).With(Place(place).Get(out Rectangle holder));
            tile.tileAnimator.collectiblePlaces.Add(holder);
        }
        foreach (var thing in things) tile.tileAnimator.collectibleTemplates.Add(Thing(thing, size * Side));
        return tile;
    }

    static LetterBoxTile BuildLetterBox()
    {
        var tile = Build<LetterBoxTile, LetterBoxTileData, LetterBoxTileAnimator>("LetterBox", Tiles.LetterBox, TileGraphs.Giving);
        Body(tile).With(Art(Tiles.Letter, "Letter").Fill(22), Art(Tiles.LetterBoxClosed, "Closed").Fill().Hidden().Get(out tile.tileAnimator.closedLook!));
        tile.tileAnimator.collectibleTemplate = Thing(Tiles.Letter, 56);
        return tile;
    }

    static BubbleTile BuildBubble()
    {
        var tile = Build<BubbleTile, BubbleTileData, BubbleTileAnimator>("Bubble", Tiles.Bubble, TileGraphs.Bursting);
        tile.tileAnimator.collectibleTemplate = Thing(Tiles.Bubble, 60);
        (tile.tileAnimator.openAnimationInitialDelay, tile.tileAnimator.openAnimationDelayMultiplier) = (25, 0.075f);
        return tile;
    }

    static IceTile BuildIce()
    {
        var tile = Build<IceTile, IceTileData, IceTileAnimator>("Ice", Tiles.Ice, TileGraphs.Bursting);
        (tile.tileAnimator.openAnimationInitialDelay, tile.tileAnimator.openAnimationDelayMultiplier) = (25, 0.075f);
        return tile;
    }

    static MultiCollect2X2Tile BuildBig()
    {
        const float tray = 0.34f;
        var tile = Build<MultiCollect2X2Tile, MultiCollect2X2TileData, MultiCollect2X2TileAnimator>("BigTile", Tiles.Big, TileGraphs.Bursting);
        var look = tile.tileAnimator;
        look.flyItemTemplate = Thing(Tiles.Blossom, Tiles.BlossomSize * Side);
        for (var count = 1; count <= 9; count++)
        {
            Body(tile).With(Box($"Layout{count}").Fill().Hidden().Add(out MultiCollect2X2TilePlacement layout));
            var columns = count <= 1 ? 1 : count <= 4 ? 2 : 3;
            var rows = (count + columns - 1) / columns;
            for (var i = 0; i < count; i++)
            {
                var inRow = Math.Min(columns, count - i / columns * columns);
                var at = new Vector2(i % columns - (inRow - 1) / 2f, (rows - 1) / 2f - i / columns) * tray * (columns == 3 ? 0.82f : 1);
                layout.Object.With(Place(at).Get(out Rectangle place));
                layout.collectiblePlaces.Add(place);
            }
            look.bigTilePlacements.Add(layout);
        }
        return tile;
    }

    static SceneObject Body(BaseTile tile) => tile.Object.Children.First(static child => child.Name == "Body");

    /// <summary>A point of the tile, counted from its centre in sides of the tile.</summary>
    static SceneObject Place(Vector2 at)
    {
        var place = Box("Place");
        place.Rectangle.AnchorMin = place.Rectangle.AnchorMax = new Vector2(0.5f) + at;
        place.Rectangle.SizeDelta = Vector2.Zero;
        return place;
    }

    static FlyItem Thing(Sprite art, float size)
    {
        Art(art, "Thing").Size(size, size).Add(out FlyItem item);
        (item.animationDuration, item.destroyDelay) = (0.45f, 0);
        return item;
    }
}
