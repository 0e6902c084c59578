/*
 * Shows a level as one of three stacked stones, chosen by an animator. Build creates the stones
 * and wires the button to the controller. Initialize then writes the number and sets the animator
 * parameter named after the state, which leads from Start to the matching pose. The names hold
 * this together: parameters use the names of the State values, and poses find the stones by their
 * object names, so both ends must be renamed together.
 */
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

    /// <summary>
    /// Start shows the same pose as Off, so a node looks like a later level until its state is set.
    /// No transition leaves the other states, so the first state reached is final.
    /// </summary>
    static readonly AnimatorGraph graph = new AnimatorGraph("Start")
        .Bool(nameof(State.Off))
        .Bool(nameof(State.Available))
        .Bool(nameof(State.Completed))
        .State("Start", off)
        .State("IsOff", off)
        .State("IsAvailable", available)
        .State("IsCompleted", completed)
        .Go("Start", "IsAvailable", When.Is(nameof(State.Available)))
        .Go("Start", "IsCompleted", When.Is(nameof(State.Completed)))
        .Go("Start", "IsOff", When.Is(nameof(State.Off)));

    /// <summary>
    /// One label for each stone. All of them get the number, because any of the stones may be the
    /// visible one.
    /// </summary>
    public TextLabel[] levelNumberTexts = [];
    public Animator animator = null!;

    public bool IsInitialized { get; private set; }

    public static BonusLevelsNodeController Build()
    {
        var whole = Box("BonusLevel")
            .Size(Side, Side)
            .Add(out BonusLevelsNodeController node)
            .Add(out node.view!)
            .Add(out node.view.animator!)
            .Add(out Button button)
            .Add(out Image area);
        button.Clicked.Wire(node, static node => node.OnClick());
        // The image draws nothing visible, as the stones provide the look.
        area.Color = Color.Clear;

        var later = Stone("Later", top: 0xF4EEDF, bottom: 0xE6DCC5, QuietInk, out var laterNumber);
        var next = Stone("Next", top: 0x2E9C89, bottom: 0x1B7466, Bright, out var nextNumber);
        var won = Stone("Won", top: 0xFFDC86, bottom: 0xF5B43C, Ink, out var wonNumber);
        won.With(Mark(out _).Size(44, 44).Pin(Align.BottomRight, -2, -2));

        whole.With(later, next, won);
        node.view.animator.Graph = graph;
        node.view.levelNumberTexts = [laterNumber, nextNumber, wonNumber];
        return node;
    }

    /// <summary>Does nothing if called again.</summary>
    public void Initialize(BonusLevelsNodeConfig config)
    {
        if (IsInitialized) return;

        foreach (var text in levelNumberTexts) text.Text = config.LevelNumber.ToString(CultureInfo.InvariantCulture);
        // The parameter is found by the name of the enum value, for example "Completed".
        animator.Set(config.State.ToString(), true);
        IsInitialized = true;
    }

    static SceneObject Stone(string name, uint top, uint bottom, Color ink, out TextLabel number)
    {
        // The name is part of the key, as in "BonusWon", so each stone has its own drawing. The
        // colors are passed as an argument because the static lambda cannot capture them.
        var sprite = Brush.Shared($"Bonus{name}", (top, bottom), static stone => DrawStone(stone.top, stone.bottom));
        var label = Title("0", Medium).Tinted(ink).Pin(Align.Center).Get(out number!);
        return Art(sprite, name).With(label);
    }

    static Sprite DrawStone(uint top, uint bottom)
    {
        return Sprite.Draw(Side, Side, Draw, bleed: 20);

        void Draw(SKCanvas canvas)
        {
            var box = new SKRect(0, 0, Side, Side);
            // Half of the side, 65 of 130, which turns the rounded box into a circle.
            const float Corner = Side / 2;
            canvas.Shadow(box, Corner, below: 3, blur: 4, strength: 0.2f);
            canvas.RoundRect(box, Corner, Opaque(top), Opaque(bottom));
            canvas.Rim(box, Corner, width: 4, SKColors.White.WithAlpha(190), SKColors.White.WithAlpha(0));
        }
    }

    static Clip Pose(string name, string shown)
    {
        var pose = new Clip(name, 0);
        // Sets all three stones, not just the visible one, so that a pose also hides the others.
        // For "Next", Later and Won are set to false.
        foreach (var stone in (string[])["Later", "Next", "Won"]) pose.Active(stone, (0, stone == shown));
        return pose;
    }
}
