using System.Globalization;
using SkiaSharp;
using static Zorvane.Scripts.Look;
using State = Zorvane.Scripts.Screens.BonusLevelsNodeController.State;

namespace Zorvane.Scripts.Screens;

/// <summary>A stone that shows the level number: gold if the level is won, green if it is next.</summary>
public sealed class BonusLevelsNodeView : Component
{
    public const float Side = 130;

    static readonly Clip off = Pose(nameof(State.Off), "Later");
    static readonly Clip available = Pose(nameof(State.Available), "Next");
    static readonly Clip completed = Pose(nameof(State.Completed), "Won");

    static readonly AnimatorGraph graph = new AnimatorGraph("Start")
        .Bool(nameof(State.Off)).Bool(nameof(State.Available)).Bool(nameof(State.Completed))
        .State("Start", off).State("IsOff", off).State("IsAvailable", available).State("IsCompleted", completed)
        .Go("Start", "IsAvailable", When.Is(nameof(State.Available))).Go("Start", "IsCompleted", When.Is(nameof(State.Completed)))
        .Go("Start", "IsOff", When.Is(nameof(State.Off)));

    public TextLabel[] levelNumberTexts = [];
    public Animator animator = null!;

    public bool IsInitialized { get; private set; }

    public static BonusLevelsNodeController Build()
    {
        Box("BonusLevel").Size(Side, Side).Add(out BonusLevelsNodeController node).Add(out node.view!).Add(out node.view.animator!)
            .Add(out Button button).Add(out Image area).With(
                Stone("Later", 0xF4EEDF, 0xE6DCC5, QuietInk, out var later),
                Stone("Next", 0x2E9C89, 0x1B7466, Bright, out var next),
                Stone("Won", 0xFFDC86, 0xF5B43C, Ink, out var won).With(Mark(out _).Size(44, 44).Pin(Align.BottomRight, -2, -2)));
        button.Clicked.Wire(node, static node => node.OnClick());
        area.Color = Color.Clear;
        node.view.animator.Graph = graph;
        node.view.levelNumberTexts = [later, next, won];
        return node;
    }

    /// <summary>Does nothing if called again.</summary>
    public void Initialize(BonusLevelsNodeConfig config)
    {
        if (IsInitialized) return;
        foreach (var text in levelNumberTexts) text.Text = config.LevelNumber.ToString(CultureInfo.InvariantCulture);
        animator.Set(config.State.ToString(), true);
        IsInitialized = true;
    }

    static SceneObject Stone(string name, uint top, uint bottom, Color ink, out TextLabel number) =>
        Art(Brush.Shared($"Bonus{name}", () => Sprite.Draw(Side, Side, canvas =>
        {
            var box = new SKRect(0, 0, Side, Side);
            canvas.Shadow(box, Side / 2, 3, 4, 0.2f);
            canvas.RoundRect(box, Side / 2, Opaque(top), Opaque(bottom));
            canvas.Rim(box, Side / 2, 4, SKColors.White.WithAlpha(190), SKColors.White.WithAlpha(0));
        }, bleed: 20)), name).With(Title("0", Medium).Tinted(ink).Pin(Align.Center).Get(out number!));

    static Clip Pose(string name, string shown)
    {
        var pose = new Clip(name, 0);
        foreach (var stone in (string[])["Later", "Next", "Won"]) pose.Active(stone, (0, stone == shown));
        return pose;
    }
}
