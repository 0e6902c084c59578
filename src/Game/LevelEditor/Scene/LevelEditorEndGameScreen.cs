using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lies below the board of a finished test game, over the figures that are left, so that all of the board is still seen.</summary>
public sealed class LevelEditorEndGameScreen : UIScreen<EmptyIntent>
{
    /// <summary>Says how the game ended.</summary>
    public TextLabel title = null!;

    public static SceneObject Build()
    {
        var whole = Box("LevelEditorEndGameScreen").Fill().Add(out LevelEditorEndGameScreen screen).Add(out Image cover).With(
            Card("Panel").Width(1080 - 2 * Edge).AsColumn(spacing: 36, around: 96).Pin(Align.Bottom, 0, Edge).Appearing().With(
                Title("").Get(out screen.title),
                MainButton("Back to the level").OnClick(screen, static s => s.Close())));
        cover.Color = Color.Clear;
        (screen.Transparent, screen.AndroidBackClosesScreen) = (true, false);   // it looks at the keys itself
        return whole;
    }

    protected override void OnFrame()
    {
        if (Keys.Down(Key.Escape) || Keys.Down(Key.Return)) Close();
    }
}
