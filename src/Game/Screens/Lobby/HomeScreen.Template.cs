using Zorvane.Engine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class HomeScreen
{
    const float TileSize = 132;

    public static SceneObject Build()
    {
        var root = Page("HomeScreen").Add(out HomeScreen screen).With(
            Title("Zorvane", Huge).Pin(Align.Center, 0, 560),
            Box("Figure").Get(out screen.Figure),
            MainButton("Play", size: Large).Size(440, 142).Pin(Align.Center, 0, -520).OnClick(screen, static s => s.PlayClassic()));
        Art(Tiles.Plain, "Tile").Size(TileSize, TileSize).Get(out screen.Tile);
        return root;
    }
}
