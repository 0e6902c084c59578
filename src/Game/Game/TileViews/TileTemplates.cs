using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>The templates for all tiles, by tile id. All gems share the template with the id 1.</summary>
static class TileTemplates
{
    const float Side = 100;
    const float Gap = 3;
    const int MaxBigTileItems = 9;

    static readonly Dictionary<int, Func<BaseTile>> builders = new()
    {
        [0] = BuildPlain,
        [1] = BuildGem,
        [100] = static () => BuildCounting<AppleBushTile, AppleBushTileData, AppleBushTileAnimator>(
            "AppleBush", Tiles.AppleBush, Tiles.ApplePositions, Tiles.AppleSize, Tiles.Apple),
        [200] = BuildLetterBox,
        [300] = BuildBubble,
        [400] = static () => Build<BlockerTile, BlockerTileData, BlockerTileAnimator>(
            "Blocker", Tiles.Blocker, TileGraphs.Blocker),
        [500] = BuildIce,
        [600] = BuildBig,
        [700] = static () => BuildCounting<ToyBlockTile, ToyBlockTileData, ToyBlockTileAnimator>(
            "ToyBlock", Tiles.ToyBlock, Tiles.ToyPositions, Tiles.ToySize, Tiles.ToyBlue, Tiles.ToyPurple),
    };

    static readonly Clip awarded = new Clip("Awarded", 0.3f)
        .Scale("Picture", new(0, 1), new(0.1f, 1.28f), new(0.2f, 0.94f, Ease.InOutQuad), new(0.3f, 1, Ease.InOutQuad))
        .Call<SimpleCollectibleTileView>(0, static view => view.TriggerParticles());

    static readonly Dictionary<int, BaseTile> built = [];

    static TileTemplates() => Statics.OnReset(built.Clear);

    public static IEnumerable<int> Ids => builders.Keys;

    /// <summary>Returns the template for a tile id, or null if there is none. Builds it on first use.</summary>
    public static BaseTile? Find(int id)
    {
        if (built.TryGetValue(id, out var tile)) return tile;
        if (!builders.TryGetValue(id, out var build)) return null;

        tile = build();
        built.Add(id, tile);
        return tile;
    }

    /// <summary>
    /// Builds the icon that represents a tile type in goals. Not for gems, which have their own icons.
    /// </summary>
    public static AbstractCollectibleTileView BuildCollectible(TileType type)
    {
        var art = type switch
        {
            TileType.AppleBush => Tiles.Apple,
            TileType.LetterBox => Tiles.Letter,
            TileType.Bubble => Tiles.Bubble,
            TileType.Ice => Tiles.Ice,
            TileType.Big => Tiles.Blossom,
            TileType.ToyBlock => Tiles.Toys,
            _ => Tiles.Plain,
        };
        var root = Box("Collectible")
            .Size(Side, Side)
            .Add(out SimpleCollectibleTileView view)
            .Add(out view.canvasGroup!)
            .Add(out view.animationComponent!);
        view.awardAnimation = awarded;

        var socket = Art(art, "Place").Tinted(Unknown).Fill().Hidden().Get(out view.socket);
        var picture = Art(art, "Picture").Fill().Get(out view.tile!);
        var sparks = Sparks(8).Get(out view.particleEffect);
        root.With(socket, picture, sparks);
        return view;
    }

    /// <summary>Builds a tile with a gold overlay below its contents and a grey one above them.</summary>
    static TTile Build<TTile, TData, TAnimator>(
        string name, Sprite body, AnimatorGraph graph, params SceneObject[] contents)
        where TTile : Tile<TData, TAnimator>, new()
        where TData : BaseTileData
        where TAnimator : BaseTileAnimator<TData>, new()
    {
        var tile = Frame<TTile, TData, TAnimator>(name, Art(body), graph);
        var animator = tile.tileAnimator;

        // Plain tiles and gems turn gold, and plain tiles turn grey. All other overlays only tint the tile.
        var turnsGold = body == Tiles.Plain || body == Tiles.GemBed;
        var turnsGrey = body == Tiles.Plain;
        var goldOverlay = Art(turnsGold ? Tiles.Gold : Tiles.GoldOverlay).Fill();
        var greyOverlay = Art(turnsGrey ? Tiles.Greyed : Tiles.GreyOverlay).Fill();
        animator.body.Object.With([goldOverlay, .. contents, greyOverlay]);

        animator.highlightedOverlay = MakeOverlay(goldOverlay);
        animator.inactiveOverlay = MakeOverlay(greyOverlay);
        if (turnsGold) ReplaceBodyWith(animator.highlightedOverlay);
        if (turnsGrey) ReplaceBodyWith(animator.inactiveOverlay);
        return tile;

        void ReplaceBodyWith(TileStateOverlay opaqueOverlay)
        {
            opaqueOverlay.coveredImage = animator.body.Object.Get<Image>();
            opaqueOverlay.fadeSeconds /= 2;   // opaque overlays fade in faster than tints
        }
    }

    /// <summary>Builds the parts common to all tiles: an animated body, a shadow and a hint.</summary>
    static TTile Frame<TTile, TData, TAnimator>(string name, SceneObject body, AnimatorGraph graph)
        where TTile : Tile<TData, TAnimator>, new()
        where TData : BaseTileData
        where TAnimator : BaseTileAnimator<TData>, new()
    {
        var shadow = Art(Tiles.Shadow, "Shadow").Fill();
        var hint = Art(Tiles.Hint, "Hint").Fill();
        body.Named(TileGraphs.Body).Fill(Gap).Add(out AnimatableContainer _);
        Box(name)
            .Size(Side, Side)
            .Add(out TTile tile)
            .Add(out TAnimator tileAnimator)
            .Add(out Animator animator)
            .With(shadow, body, hint);

        animator.Graph = graph;
        animator.KeepState = true;

        tile.tileAnimator = tileAnimator;
        tileAnimator.animator = animator;
        tileAnimator.body = body.Rectangle;
        tileAnimator.shadowAnimation = TileShadow.Make(shadow);
        tileAnimator.hintOverlay = MakeOverlay(hint, pulses: true);
        return tile;
    }

    /// <summary>Turns an image into an overlay, which is hidden until the tile's animator shows it.</summary>
    static TileStateOverlay MakeOverlay(SceneObject picture, bool pulses = false)
    {
        picture.Get<Image>()!.Enabled = false;
        var overlay = picture.Add<TileStateOverlay>();
        overlay.pulses = pulses;
        return overlay;
    }

    static SimpleTile BuildPlain()
    {
        var eventItem = Art(Tiles.CollectionEventItems[0], "Find").Fill(12).Hidden();
        var tile = Build<SimpleTile, SimpleTileData, SimpleTileAnimator>(
            "SimpleTile", Tiles.Plain, TileGraphs.Plain, eventItem);
        tile.overlay = eventItem.Get<Image>()!;
        return tile;
    }

    static GemTile BuildGem()
    {
        var bed = Box("Bed").Fill(10);
        var tile = Build<GemTile, GemTileData, GemTileAnimator>("GemTile", Tiles.GemBed, TileGraphs.Plain, bed);
        tile.tileAnimator.gemHolder = bed;
        return tile;
    }

    /// <summary>Builds a tile that shows how many clears it still needs by the items in its slots.</summary>
    /// <param name="places">The offsets of the slots from the centre, as fractions of the tile's side.</param>
    /// <param name="size">The size of the items, as a fraction of the tile's side.</param>
    /// <param name="itemSprites">The items, assigned to the slots in turn.</param>
    static TTile BuildCounting<TTile, TData, TAnimator>(
        string name, Sprite body, IReadOnlyList<Vector2> places, float size, params Sprite[] itemSprites)
        where TTile : Tile<TData, TAnimator>, new()
        where TData : MultiClearTileData
        where TAnimator : CountingTileAnimator<TData>, new()
    {
        SceneObject[] holders = [.. places.Select(place => BuildSlot(place, size))];
        var tile = Build<TTile, TData, TAnimator>(name, body, TileGraphs.Counting, holders);

        var animator = tile.tileAnimator;
        animator.collectiblePlaces = [.. holders.Select(static holder => holder.Rectangle)];
        animator.collectibleTemplates = [.. itemSprites.Select(static sprite => BuildItem(sprite))];
        animator.particleEffect = TileParticles.Make(itemSprites[0], count: 8, size: 26, speed: 380);
        return tile;
    }

    static LetterBoxTile BuildLetterBox()
    {
        var letter = Art(Tiles.Letter, "Letter").Fill(22);
        var closed = Art(Tiles.LetterBoxClosed, "Closed").Fill().Hidden();
        var tile = Build<LetterBoxTile, LetterBoxTileData, LetterBoxTileAnimator>(
            "LetterBox", Tiles.LetterBox, TileGraphs.LetterBox, letter, closed);
        tile.tileAnimator.collectibleTemplate = BuildItem(Tiles.Letter, inset: 0.22f);
        return tile;
    }

    static BubbleTile BuildBubble()
    {
        var bubble = Art(Tiles.Bubble, "Bubble").Fill();
        bubble.Rectangle.LocalScale = new(0.86f);
        var tile = Frame<BubbleTile, BubbleTileData, BubbleTileAnimator>(
            "Bubble", Box().With(bubble), TileGraphs.Bubble);
        tile.tileAnimator.collectibleTemplate = BuildItem(Tiles.Bubble, inset: 0.2f);
        tile.tileAnimator.particleEffect =
            TileParticles.Make(Tiles.Bubble, count: 7, size: 20, speed: 300, gravity: 300);
        DelayOpening(tile.tileAnimator);
        return tile;
    }

    static IceTile BuildIce()
    {
        var tile = Frame<IceTile, IceTileData, IceTileAnimator>("Ice", Art(Tiles.Ice), TileGraphs.Ice);
        tile.tileAnimator.particleEffect = TileParticles.Make(Tiles.Ice, count: 10, size: 24, speed: 420);
        DelayOpening(tile.tileAnimator);
        return tile;
    }

    /// <summary>Makes overlay tiles open later, and in a slower wave, than the tiles below them.</summary>
    static void DelayOpening<TData>(OpeningTileAnimator<TData> overlay) where TData : BaseTileData
    {
        overlay.openAnimationInitialDelay = 25;
        overlay.openAnimationDelayMultiplier = 0.075f;
    }

    static MultiCollect2X2Tile BuildBig()
    {
        SceneObject[] layouts = [.. Enumerable.Range(1, MaxBigTileItems).Select(static count => BuildLayout(count))];
        var tile = Build<MultiCollect2X2Tile, MultiCollect2X2TileData, MultiCollect2X2TileAnimator>(
            "BigTile", Tiles.Big, TileGraphs.Big, layouts);

        var animator = tile.tileAnimator;
        animator.bigTilePlacements = [.. layouts.Select(static layout => layout.Get<MultiCollect2X2TilePlacement>()!)];
        animator.backgroundImage = animator.body.Object.Get<Image>()!;
        animator.flyItemTemplate = BuildItem(Tiles.Blossom);
        animator.appearPs = TileParticles.Make(Tiles.Blossom, count: 36, size: 26, speed: 460, gravity: 500);
        animator.disappearPs = TileParticles.Make(Tiles.Blossom, count: 90, size: 34, speed: 760, seconds: 0.9f);
        return tile;
    }

    /// <summary>
    /// Builds the layout for a number of items on a 2x2 tile, in rows of up to three. An incomplete last row is
    /// centred. Every other row is reversed, so that items move less when they are rearranged.
    /// </summary>
    static SceneObject BuildLayout(int count)
    {
        const float size = 0.27f;
        const float wideStep = 0.34f;
        const float narrowStep = 0.255f;

        var columns = count switch
        {
            1 => 1,
            <= 4 => 2,
            _ => 3,
        };
        var rows = (count + columns - 1) / columns;
        var step = columns == 3 ? narrowStep : wideStep;

        var layout = Box($"Layout{count}").Fill().Hidden().Add(out MultiCollect2X2TilePlacement placement);
        for (var i = 0; i < count; i++)
        {
            var row = i / columns;
            var itemsInRow = Math.Min(columns, count - row * columns);
            var x = i % columns - (itemsInRow - 1) / 2f;
            var y = (rows - 1) / 2f - row;
            var isReversed = row % 2 == 1;

            var offset = new Vector2(isReversed ? -x : x, y) * step;
            var place = BuildSlot(offset, size);
            placement.collectiblePlaces.Add(place.Rectangle);
            layout.With(place);
        }
        return layout;
    }

    /// <summary>
    /// Builds a square slot on a tile. Its offset from the centre and its size are fractions of the tile's side.
    /// </summary>
    static SceneObject BuildSlot(Vector2 offset, float size)
    {
        var place = Box("Place").Fill();
        place.Rectangle.AnchorMin = new Vector2(0.5f - size / 2) + offset;
        place.Rectangle.AnchorMax = new Vector2(0.5f + size / 2) + offset;
        return place;
    }

    /// <summary>
    /// Builds an item that fills its parent, except for a margin given as a fraction of the parent's side.
    /// </summary>
    static FlyItem BuildItem(Sprite art, float inset = 0)
    {
        Art(art, "Thing").Fill().Add(out FlyItem item);
        item.Rectangle.AnchorMin = new(inset);
        item.Rectangle.AnchorMax = new(1 - inset);
        item.animationDuration = 0.45f;
        item.destroyDelay = 0;
        return item;
    }
}
