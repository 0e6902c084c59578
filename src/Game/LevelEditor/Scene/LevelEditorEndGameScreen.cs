using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Shows the result of a test game in place of the bank, so that the whole board remains visible.</summary>
public sealed class LevelEditorEndGameScreen : UIScreen<EmptyIntent>
{
    public TextLabel title = null!;

    public static SceneObject Build()
    {
        var root = Box("LevelEditorEndGameScreen")
            .Fill()
            .Add(out LevelEditorEndGameScreen screen)
            .Add(out Image cover);
        cover.Color = Color.Clear;
        screen.Transparent = true;
        screen.AndroidBackClosesScreen = false;   // OnFrame handles the keys

        var title = Title("").Get(out screen.title);
        var backButton = MainButton("Back to the level").OnClick(screen, static s => s.Close());
        var panel = Card("Panel")
            .Width(1080 - 2 * Edge)
            .AsColumn(spacing: 36, around: 96)
            .Pin(Align.Bottom, y: Edge)
            .WithFadeIn()
            .With(title, backButton);
        return root.With(panel);
    }

    protected override void OnFrame()
    {
        if (Keys.Down(Key.Escape) || Keys.Down(Key.Return)) Close();
    }
}
