/*
 * Assembles a tutorial hint and wires its parts into two components on the root, with bubble, tail
 * and hand under one pointer so that they show and hide together.
 */
using static Zorvane.Scripts.Look;

public partial class TooltipTutorial
{
    /// <summary>
    /// Peaks at 35% of the time and ends at 0, where it began.
    /// </summary>
    static readonly Curve press = new(new(0, 0), new(0.35f, 1), new(1, 0));

    /// <summary>Builds a hint that fills its parent screen and points at that screen's elements.</summary>
    public static SceneObject Build()
    {
        var root = Box("Hint").Fill()
            .Add(out TooltipTutorial hint)
            .Add(out TooltipTutorialAnimation animation)
            .Get(out animation.boundsArea);
        hint.animation = animation;

        var text = Text("").Add(out animation.tooltipLocalize);
        var marginArea = TooltipPositioner.BuildMarginArea().Get(out animation.tooltip);
        var bubble = Card("Bubble").AsColumn(around: 36).Pin(Align.Bottom, 0, 96).Get(out hint.tooltip);
        bubble.With(text, marginArea);

        var tail = Tail().Pin(Align.Center, 0, 81);
        var hand = Hand().Add(out animation.handCanvas).Get(out animation.handIcon);
        var pointer = Box("Pointer").Size(0, 0).WithFadeIn().Get(out hint.hand).With(bubble, tail, hand);
        // False lists no objects, so switching to it just hides the pointer.
        hint.tutorialIsActiveUIState = new() { { Bool.False }, { Bool.True, pointer } };

        // Needs the Get calls above, which fill both hint fields.
        animation.hand = hint.hand;
        animation.tooltipBody = hint.tooltip;
        animation.rotateEase = press;

        return root.With(pointer);
    }
}
