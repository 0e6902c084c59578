using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Builds pictures for tutorials.</summary>
static class TutorialPictures
{
    const int Cells = 5;
    const float TileSide = 280;
    const float Cell = 92;
    const float Gap = 3;
    const float MoveTime = 0.7f;
    const float LandTime = 1.6f;
    const float GlowTime = 1.75f;
    const float PraiseTime = 2.35f;
    const float Duration = 3.8f;

    /// <summary>Builds a small board on which a figure fills the gap and all tiles are cleared.</summary>
    /// <param name="rows">The rows, top row first: "1" for a tile, "2" for a tile of the figure.</param>
    /// <param name="startOffset">The starting position of the figure, in cells relative to the gap.</param>
    /// <param name="praise">The localisation key of the text shown at the end.</param>
    public static SceneObject Clear(string[] rows, Vector2 startOffset, string praise = "")
    {
        var picture = Box("Board").Size(Cells * Cell, Cells * Cell).Add(out ClipPlayer player);
        var tiles = Layer("Tiles");
        var figure = Layer("Figure");
        var gold = Layer("Gold");
        var praiseText = Title("", Large).Term(praise).Named("Praise").Pin(Align.Center).Add(out CanvasGroup _);

        var clip = CreateClearClip(start: startOffset * Cell);
        for (var y = 0; y < Cells; y++)
        {
            for (var x = 0; x < Cells; x++)
            {
                picture.With(Place(Art(Tiles.CellDark, "Cell"), x, y));
                if (rows[y][x] == '0') continue;

                var layer = rows[y][x] == '1' ? tiles : figure;
                layer.With(Place(Art(Tiles.Plain, "Tile"), x, y));

                var name = $"Tile{x}{y}";
                gold.With(Place(Art(Tiles.Gold, name), x, y));

                var distanceToMiddle = MathF.Abs(x - 2) + MathF.Abs(y - 2);
                var shrinkTime = GlowTime + 0.2f + 0.05f * distanceToMiddle;
                clip.Scale($"Gold/{name}", new(0, 1), new(shrinkTime, 1), new(shrinkTime + 0.3f, 0, Ease.InQuad));
            }
        }
        player.PlayOnEnable = clip;
        return picture.With(tiles, figure, gold, praiseText);
    }

    /// <summary>Creates the animation of the small board, except for the tiles that disappear one by one.</summary>
    static Clip CreateClearClip(Vector2 start) => new Clip("Clear", Duration, loop: true)
        .Alpha("Tiles", new(0, 0), new(0.3f, 1), new(GlowTime, 1), new(GlowTime + 0.05f, 0))
        .Alpha("Figure", new(0, 0), new(0.3f, 1), new(GlowTime, 1), new(GlowTime + 0.05f, 0))
        .X("Figure", new(0, start.X), new(MoveTime, start.X), new(LandTime, 0, Ease.InOutQuad))
        .Y("Figure", new(0, start.Y), new(MoveTime, start.Y), new(LandTime, 0, Ease.InOutQuad))
        .Alpha("Gold", new(0, 0), new(GlowTime - 0.12f, 0), new(GlowTime, 1))
        .Alpha(
            "Praise",
            new(0, 0),
            new(PraiseTime, 0),
            new(PraiseTime + 0.2f, 1),
            new(Duration - 0.3f, 1),
            new(Duration, 0))
        .Scale("Praise", new(0, 0.6f), new(PraiseTime, 0.6f), new(PraiseTime + 0.25f, 1));

    /// <summary>Adds sparks to the praise.</summary>
    public static SceneObject WithSparks(this SceneObject picture)
    {
        picture.With(Sparks(18).Pin(Align.Center).Get(out ParticleSystem sparks));
        sparks.Box = new(240, 50);
        sparks.StartSpeed = 320;
        sparks.StartSize = 48;
        picture.Get<ClipPlayer>()!.PlayOnEnable!
            .Call<ClipPlayer>(PraiseTime + 0.1f, static board => board.GetInChildren<ParticleSystem>()?.Play());
        return picture;
    }

    /// <summary>Builds silhouettes of items that the player may not have seen yet, each in its own cell.</summary>
    public static SceneObject Silhouettes(params ReadOnlySpan<Sprite> things)
    {
        const int columns = 3;
        const float side = 150;
        const float spacing = 18;
        const float width = columns * (side + spacing) - spacing;

        var picture = Box("Unseen").AsGrid(columns, side, side, spacing).Width(width);
        foreach (var thing in things)
        {
            var silhouette = Art(thing).Tinted(Unknown).Size(96, 96).Pin(Align.Center).Get(out Image image);
            image.PreserveAspect = true;
            picture.With(Art(Tiles.CellDark, "Cell").With(silhouette));
        }
        return picture.Pin(Align.Center);
    }

    /// <summary>Builds a single large tile that wiggles from time to time.</summary>
    public static SceneObject Tile(Sprite art)
    {
        var picture = Art(art, "Thing").Size(TileSide, TileSide).Add(out ClipPlayer player);
        var wiggle = new Clip("Stir", 2.4f, loop: true)
            .Scale("", new(0, 1), new(0.2f, 1.08f), new(0.45f, 1, Ease.InOutQuad), new(2.4f, 1))
            .Turn(
                "",
                new(0, 0),
                new(0.12f, 5),
                new(0.3f, -4, Ease.InOutQuad),
                new(0.5f, 0, Ease.InOutQuad),
                new(2.4f, 0));
        player.PlayOnEnable = wiggle;
        return picture;
    }

    /// <summary>Builds a tile that is cleared repeatedly and releases one item each time.</summary>
    /// <param name="size">The size of an item, as a fraction of the tile's side.</param>
    /// <param name="places">The positions of the items relative to the tile's centre, as fractions of its side.</param>
    /// <param name="flies">Whether items fly up when they are released. Otherwise, they only fade out.</param>
    public static SceneObject Tile(
        Sprite art,
        Sprite holds,
        float size = 1,
        IReadOnlyList<Vector2>? places = null,
        float side = TileSide,
        bool flies = true)
    {
        const float firstStart = 0.9f;
        const float pause = 0.75f;
        const float flight = 0.5f;
        const float fadeIn = 0.25f;

        places ??= [Vector2.Zero];
        var picture = Art(art, "Thing").Size(side, side).Add(out ClipPlayer player);

        // After the last flight, all items return at once.
        var returnTime = firstStart + places.Count * pause + 0.4f;
        var clip = new Clip("Give", returnTime + fadeIn, loop: true);
        List<ClipKey> pulse = [new(0, 1)];
        for (var i = 0; i < places.Count; i++)
        {
            var name = $"Held{i}";
            var held = Art(holds, name).Size(size * side, size * side).Add(out CanvasGroup _);
            held.Rectangle.AnchoredPosition = places[i] * side;
            picture.With(held);

            var start = firstStart + i * pause;
            var end = start + flight;
            clip.Alpha(
                name,
                new(0, 1),
                new(start + flight / 2, 1),
                new(end, 0),
                new(returnTime, 0),
                new(returnTime + fadeIn, 1));
            if (flies)
            {
                var home = places[i].Y * side;
                var top = side / 2 + 30;
                clip.Y(
                    name,
                    new(0, home),
                    new(start, home),
                    new(end, top),
                    new(returnTime - 0.01f, top),
                    new(returnTime, home));
            }
            pulse.AddRange([new(start - 0.08f, 1), new(start, 0.93f), new(start + 0.2f, 1, Ease.InOutQuad)]);
        }
        clip.Scale("", [.. pulse]);
        player.PlayOnEnable = clip;
        return picture;
    }

    static SceneObject Layer(string name) => Box(name).Size(Cells * Cell, Cells * Cell).Add(out CanvasGroup _);

    static SceneObject Place(SceneObject tile, int x, int y)
    {
        const float middle = (Cells - 1) / 2f;
        tile.Rectangle.AnchoredPosition = new Vector2(x - middle, middle - y) * Cell;
        return tile.Size(Cell - 2 * Gap, Cell - 2 * Gap);
    }
}
