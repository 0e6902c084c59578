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
        [400] = static () => Build<BlockerTile, BlockerTileData, BlockerTileAnimator>("Blocker", Tiles.Blocker, TileGraphs.Blocker),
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

    public static BaseTile? Find(int id)
    {
        if (!built.TryGetValue(id, out var tile) && builders.TryGetValue(id, out var build)) built.Add(id, tile = build());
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
        Box("Collectible").Size(Side, Side).Add(out SimpleCollectibleTileView view)
            .Add(out view.canvasGroup!).Add(out view.animationComponent!)
            .With(
                Art(art, "Place").Tinted(Unknown).Fill().Hidden().Get(out view.socket), Art(art, "Picture").Fill().Get(out view.tile!),
                Sparks(8).Get(out view.particleEffect));
        view.awardAnimation = awarded;
        return view;
    }

    /// <summary>Builds a tile with a highlight below its contents and a grey tint above them.</summary>
    static TTile Build<TTile, TData, TAnimator>(string name, Sprite body, AnimatorGraph graph, params SceneObject[] contents)
        where TTile : Tile<TData, TAnimator>, new() where TData : BaseTileData where TAnimator : BaseTileAnimator<TData>, new()
    {
        var tile = Frame<TTile, TData, TAnimator>(name, Art(body), graph);
        var animator = tile.tileAnimator;
        var isPlain = graph == TileGraphs.Plain;
        var lit = Art(isPlain ? Tiles.Gold : Tiles.GoldOverlay).Fill();
        var greyed = Art(body == Tiles.Plain ? Tiles.Greyed : Tiles.GreyOverlay).Fill();
        animator.body.Object.With([lit, .. contents, greyed]);
        (animator.highlightedOverlay, animator.inactiveOverlay) = (MakeOverlay(lit), MakeOverlay(greyed));
        if (isPlain) HideBodyBelow(animator.highlightedOverlay);
        if (body == Tiles.Plain) HideBodyBelow(animator.inactiveOverlay);
        return tile;

        void HideBodyBelow(TileStateOverlay overlay)
        {
            overlay.coveredImage = animator.body.Object.Get<Image>();
            overlay.fadeSeconds = overlay.fadeSeconds / 2;
        }
    }

    /// <summary>Builds the parts common to all tiles: an animated body, a shadow and a hint.</summary>
    static TTile Frame<TTile, TData, TAnimator>(string name, SceneObject body, AnimatorGraph graph)
        where TTile : Tile<TData, TAnimator>, new() where TData : BaseTileData where TAnimator : BaseTileAnimator<TData>, new()
    {
        var shadow = Art(Tiles.Shadow, "Shadow").Fill();
        var hint = Art(Tiles.Hint, "Hint").Fill();
        Box(name).Size(Side, Side).Add(out TTile tile).Add(out TAnimator tileAnimator).Add(out Animator animator)
            .With(shadow, body.Named(TileGraphs.Body).Fill(Gap).Add(out AnimatableContainer _), hint);
        animator.Graph = graph;
        animator.KeepState = true;
        tileAnimator.animator = animator;
        tileAnimator.body = body.Rectangle;
        tile.tileAnimator = tileAnimator;
        (tileAnimator.shadowAnimation, tileAnimator.hintOverlay) = (TileShadow.Make(shadow), MakeOverlay(hint, pulses: true));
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
        var overlay = Art(Tiles.CollectionEventItems[0], "Find").Fill(12).Hidden();
        var tile = Build<SimpleTile, SimpleTileData, SimpleTileAnimator>("SimpleTile", Tiles.Plain, TileGraphs.Plain, overlay);
        tile.overlay = overlay.Get<Image>()!;
        return tile;
    }

    static GemTile BuildGem()
    {
        var bed = Box("Bed").Fill(10);
        var tile = Build<GemTile, GemTileData, GemTileAnimator>("GemTile", Tiles.GemBed, TileGraphs.Plain, bed);
        tile.tileAnimator.gemHolder = bed;
        return tile;
    }

    static TTile BuildCounting<TTile, TData, TAnimator>(
        string name, Sprite body, IReadOnlyList<Vector2> places, float size, params Sprite[] itemSprites)
        where TTile : Tile<TData, TAnimator>, new() where TData : MultiClearTileData where TAnimator : CountingTileAnimator<TData>, new()
    {
        SceneObject[] holders = [.. places.Select(place => BuildSlot(place, size))];
        var tile = Build<TTile, TData, TAnimator>(name, body, TileGraphs.Counting, holders);
        tile.tileAnimator.collectiblePlaces = [.. holders.Select(static holder => holder.Rectangle)];
        tile.tileAnimator.collectibleTemplates = [.. itemSprites.Select(static sprite => BuildItem(sprite))];
        tile.tileAnimator.particleEffect = TileParticles.Make(itemSprites[0], 8, 26, 380);
        return tile;
    }

    static LetterBoxTile BuildLetterBox()
    {
        var tile = Build<LetterBoxTile, LetterBoxTileData, LetterBoxTileAnimator>("LetterBox", Tiles.LetterBox, TileGraphs.LetterBox,
            Art(Tiles.Letter, "Letter").Fill(22), Art(Tiles.LetterBoxClosed, "Closed").Fill().Hidden());
        tile.tileAnimator.collectibleTemplate = BuildItem(Tiles.Letter, 0.22f);
        return tile;
    }

    static BubbleTile BuildBubble()
    {
        var bubble = Art(Tiles.Bubble, "Bubble").Fill();
        bubble.Rectangle.LocalScale = new(0.86f);
        var tile = Frame<BubbleTile, BubbleTileData, BubbleTileAnimator>("Bubble", Box().With(bubble), TileGraphs.Bubble);
        tile.tileAnimator.collectibleTemplate = BuildItem(Tiles.Bubble, 0.2f);
        tile.tileAnimator.particleEffect = TileParticles.Make(Tiles.Bubble, 7, 20, 300, gravity: 300);
        DelayOpening(tile.tileAnimator);
        return tile;
    }

    static IceTile BuildIce()
    {
        var tile = Frame<IceTile, IceTileData, IceTileAnimator>("Ice", Art(Tiles.Ice), TileGraphs.Ice);
        tile.tileAnimator.particleEffect = TileParticles.Make(Tiles.Ice, 10, 24, 420);
        DelayOpening(tile.tileAnimator);
        return tile;
    }

    /// <summary>Makes overlay tiles open later than the tiles below them.</summary>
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
        animator.appearPs = TileParticles.Make(Tiles.Blossom, 36, 26, 460, gravity: 500);
        animator.disappearPs = TileParticles.Make(Tiles.Blossom, 90, 34, 760, seconds: 0.9f);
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
        var columns = count == 1 ? 1 : count <= 4 ? 2 : 3;
        var rows = (count + columns - 1) / columns;
        var step = columns == 3 ? narrowStep : wideStep;
        var layout = Box($"Layout{count}").Fill().Hidden().Add(out MultiCollect2X2TilePlacement placement);
        for (var i = 0; i < count; i++)
        {
            var row = i / columns;
            var fromMiddle = i % columns - (Math.Min(columns, count - i / columns * columns) - 1) / 2f;
            var place = BuildSlot(new Vector2(row % 2 == 0 ? fromMiddle : -fromMiddle, (rows - 1) / 2f - row) * step, size);
            placement.collectiblePlaces.Add(place.Rectangle);
            layout.With(place);
        }
        return layout;
    }

    /// <summary>
    /// Builds a square slot on a tile. Its offset from the centre and its size are fractions of the tile's side.
    /// </summary>
    static SceneObject BuildSlot(Vector2 at, float size)
    {
        var place = Box("Place").Fill();
        place.Rectangle.AnchorMin = new Vector2(0.5f - size / 2) + at;
        place.Rectangle.AnchorMax = new Vector2(0.5f + size / 2) + at;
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
