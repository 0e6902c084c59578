using System.Numerics;
using Corvantis.UI;
using Zorvane.Engine;
using Zorvane.Scripts.Managers.Classic;

namespace Zorvane.Scripts.Screens;

/// <summary>The first tab of the lobby: a figure of tiles, and a button that deals the next one.</summary>
public sealed partial class HomeScreen : UIScreen<EmptyIntent>, ILobbyScreen
{
    static readonly Vector2[][] figures =
    [
        [new(0, 0), new(1, 0), new(1, 1), new(2, 1)],
        [new(0, 0), new(0, 1), new(0, 2), new(1, 0)],
        [new(0, 0), new(1, 0), new(2, 0), new(1, 1), new(1, 2)],
        [new(0, 0), new(1, 0), new(0, 1), new(1, 1)],
    ];

    public SceneObject? Figure;
    public Image? Tile;
    int shown = -1;

    public LobbyScreen LobbyType => LobbyScreen.Home;
    public void SetSkipPopupsFlag() { }

    ClassicGameUtil classicGames = null!;

    [Inject]
    void Construct(ClassicGameUtil classicGames) => this.classicGames = classicGames;

    void PlayClassic()
    {
        if (this.IsActive()) classicGames.OpenGame(newGame: false, ScreenNames.LobbyScreen);
    }

    protected override void OnCreated() => DealNext();

    void DealNext()
    {
        shown = (shown + 1) % figures.Length;
        foreach (var old in Figure!.Children) old.Destroy();
        var middle = figures[shown].Aggregate(Vector2.Zero, Vector2.Max) / 2;
        foreach (var cell in figures[shown])
        {
            var tile = Tile!.Instantiate(Figure);
            tile.Rectangle.AnchoredPosition = (cell - middle) * TileSize;
            tile.Rectangle.LocalScale = Vector3.Zero;
            Tweens.Scale(tile.Rectangle, 1, 0.25f);
        }
    }
}
