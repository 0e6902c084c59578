using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lies below the board of a finished test game, so that all of it is still seen.</summary>
public sealed class LevelEditorEndGameScreen : UIScreen<EmptyIntent>
{
    public static SceneObject Build()
    {
        var whole = Box("LevelEditorEndGameScreen").Fill().Add(out LevelEditorEndGameScreen screen).Add(out Image cover).With(
            Card("Panel").Width(860).AsColumn(spacing: 24, around: 48).Pin(Align.Bottom, 0, Edge).Appearing().With(
                Title("The test game is over"),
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
