/*
 * Builds the plant room's scene tree in code and draws its window and shelves with Skia. Build
 * creates the screen component first, because later pieces are stored in its fields or call it
 * when clicked. Those fields must be set before OnScreenLoaded, which uses the plant, the play
 * button and the shelf. Offsets from a centre or bottom anchor grow upwards, whereas the drawing
 * methods count downwards from the sprite's top.
 */
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class PlantRoomScreen
{
    const float NeededHeight = 1860;
    const float WindowWidth = 984;
    const float WindowHeight = 1090;
    /// <summary>
    /// Measured from the window's bottom edge: 1090 - 130 = 960 in drawing coordinates, which lies
    /// on the table top drawn from 936 to 1040.
    /// </summary>
    const float TableY = 130;
    const float HeaderWidth = 750;
    /// <summary>
    /// The base at 960 lies below the table's upper edge at 936, so the table covers it. DrawWindow
    /// repeats this curve in an open path, which must change along with it.
    /// </summary>
    const string GlassShape = "M40 960V420C40 160 250 30 492 30C734 30 944 160 944 420V960Z";

    public static SceneObject Build()
    {
        var page = RootPage("PlantRoomScreen").Add(out PlantRoomScreen screen);
        var window = BuildWindow(screen).Pin(Align.Center, 0, 160);
        var plant = CollectionEventWidgetView.BuildForRoom(plantHeight: 780, above: 34 + TableY)
            .Pin(Align.Center, 0, -520).Get(out screen.plant);
        var playButton = MainButton("Play", size: Large).Term("Lobby/Play").Size(440, 142).Pin(Align.Center, 0, -742)
            .Get(out screen.playButton).OnClick(screen, static s => s.OnClickPlayGameButton());
        // Must follow the creation of the plant, because the array takes the reference that the
        // field holds now.
        screen.screenWidgets = [screen.plant];

        var backButton = RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, 60)
            .OnClick(screen, static s => s.OnBackButton());
        var infoButton = RoundButton(Icons.Help, "Info").Pin(Align.TopLeft, Edge + 120, 60)
            .OnClick(screen, static s => s.OnClickInfoButton());
        var title = Title("Your plants").Term("Plants/Title").Height(76).Fitted().Aligned(Align.Center).FillRest();
        var coins = CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Lobby);
        var header = Row(title, coins).AsRow(spacing: 18).Width(HeaderWidth).Pin(Align.TopRight, Edge, 66);

        // Only this box shrinks on low screens. The round buttons and the header are added to the
        // page itself, so they keep their size.
        var content = Box("Content").Fill().ScaledDownBelow(NeededHeight).With(window, plant, playButton);
        return page.With(content, backButton, infoButton, header);
    }

    /// <summary>Creates the glasshouse window with shelves for earlier plants.</summary>
    static SceneObject BuildWindow(PlantRoomScreen screen)
    {
        var sprite = Brush.Shared(
            "PlantWindow", static () => Sprite.Draw(WindowWidth, WindowHeight, DrawWindow, bleed: 60));
        var window = Art(sprite, "Window").Add(out screen.shelf);
        // PlantShelf fills the places in this order, beginning with the last started objective
        // that qualifies. The number of places also limits how many plants it shows.
        screen.shelf.places = [Shelf(-322, 690), Shelf(322, 690), Shelf(-322, 390), Shelf(322, 390)];
        return window.With(screen.shelf.places);
    }

    /// <summary>Creates a glass shelf in front of the window, with a place for a plant.</summary>
    static SceneObject Shelf(float x, float y)
    {
        var sprite = Brush.Shared("Shelf", static () => Sprite.Draw(260, 24, DrawShelf, bleed: 24));
        // Has to stay the shelf's first child, because PlantShelf puts the plant into Children[0].
        var plant = Box("Plant").Size(200, 230).Pin(Align.Bottom, 0, 18);
        return Art(sprite, "Shelf").Pin(Align.Bottom, x, y).With(plant).Hidden();
    }

    static void DrawShelf(SKCanvas canvas)
    {
        canvas.Shadow(new(0, 0, 260, 18), 9, 8, 7, 0.3f);
        canvas.RoundRect(new(0, 4, 260, 22), 9, Opaque(0x9CCDBD));
        canvas.RoundRect(new(0, 0, 260, 16), 8, Opaque(0xF2FCF8), Opaque(0xC7E9DC));
    }

    /// <summary>Draws the window with a table in front of it.</summary>
    static void DrawWindow(SKCanvas canvas)
    {
        canvas.Shadow(new(40, 300, 944, 960), 40, 16, 18, 0.25f);
        canvas.Fill(GlassShape, Opaque(0xE4F6F0), Opaque(0xA9DBC8));
        DrawView(canvas);

        // The frame.
        canvas.Line(GlassShape, 24, Opaque(0xD9CFB6));
        // Narrower than the line beneath, so (24 - 18) / 2 = 3 units of the darker colour show on
        // each side. The open path leaves the base without a bar.
        canvas.Line("M40 954V420C40 160 250 30 492 30C734 30 944 160 944 420V954Z", 18, Opaque(0xFFFEFA));

        // The table.
        canvas.Shadow(new(0, 960, 984, 1060), 24, 18, 16, 0.3f);
        canvas.RoundRect(new(0, 950, 984, 1062), 26, Opaque(0xA9794C));
        canvas.RoundRect(new(0, 936, 984, 1040), 26, Opaque(0xE9C08E), Opaque(0xCC9A63));
        canvas.Line(
            "M60 972H330M420 990H700M780 968H920M130 1012H260M560 1018H860", 5, Opaque(0xB07F4E).WithAlpha(110));
    }

    /// <summary>Draws the sun and the hills behind the glass, and the glazing bars and reflections on it.</summary>
    static void DrawView(SKCanvas canvas)
    {
        // The clip lasts until Restore. Without that call, the frame and the table drawn later
        // would be cut off at the glass.
        canvas.Save();
        using var glass = PathData.Read(GlassShape);
        canvas.ClipPath(glass, antialias: true);

        canvas.RoundRect(new(610, 120, 810, 320), 100, Opaque(0xFFF3C9).WithAlpha(190));
        canvas.Fill(
            "M0 980V760C160 660 300 700 420 750C560 690 760 640 984 770V980Z", Opaque(0x8FCDB4), Opaque(0x6FB79B));
        canvas.Fill(
            "M0 980V850C200 770 420 820 560 850C700 800 860 800 984 850V980Z", Opaque(0x6DB69A), Opaque(0x4F9F85));

        canvas.Line("M150 960V200M340 960V60M644 960V60M834 960V200M40 420H944M40 690H944", 10, Opaque(0xFFFEFA));
        canvas.Line("M120 380L260 200M170 390L280 250", 12, SKColors.White.WithAlpha(90));
        canvas.Line("M700 660L820 500M760 660L850 540", 12, SKColors.White.WithAlpha(70));
        canvas.Restore();
    }
}
