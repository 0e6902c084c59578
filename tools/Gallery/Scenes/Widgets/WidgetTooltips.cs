/*
 * Places tooltips beside buttons and lets a hand point at two buttons in turn. The buttons come
 * first in each scene, because the tooltips and the hand need their rectangles as targets. In the
 * hint demo a click on Show passes through Pointing to the TooltipTutorial, which moves and taps
 * by itself; clicking Show again starts it anew.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Tooltips, and the hand that points at buttons.</summary>
static class WidgetTooltips
{
    [Demo("widget/tooltips")]
    static SceneObject Tooltips()
    {
        var page = Page("Tooltips").With(
            RoundButton(Icons.Gift).Pin(Align.Left, 48, 300).Get(out Rectangle left),
            RoundButton(Icons.Star).Pin(Align.Center, 0, -60).Get(out Rectangle middle),
            RoundButton(Icons.Clock).Pin(Align.Right, 48, -420).Get(out Rectangle right));

        // This tooltip gets no target and may not adjust itself, so it keeps the pinned position,
        // unlike those made by Bubble.
        var still = TooltipPositioner.Build(above: true, Text("Stays here"))
            .Get(out TooltipPositioner positioner)
            .Pin(Align.Left, 168, 300);
        positioner.isAdjustable = false;

        // Each bubble starts 180 from its button's height: 480 against 300, 120 against -60, and
        // -600 against -420 for the one below. Horizontally all three start in the centre,
        // although two buttons are at the edges.
        return page.With(
            Bubble(left, above: true, "A gift for every ten rows").Pin(Align.Center, 0, 480),
            Bubble(middle, above: true, "Your best game").Pin(Align.Center, 0, 120),
            Bubble(right, above: false, "New plants in two days and a half").Pin(Align.Center, 0, -600),
            still);
    }

    static SceneObject Bubble(Rectangle target, bool above, string text)
    {
        var bubble = TooltipPositioner.Build(above, Text(text)).Get(out TooltipPositioner positioner);
        positioner.target = target;
        return bubble;
    }

    [Demo("widget/hint", Script = """
        wait 0.5; picture; click Show; wait 0.25; picture moving; wait 0.5; picture tap; wait 1.8; picture second
        wait 1; picture second-tap; click 540,400; wait 0.1; picture gone; click Show; wait 0.8; picture again
        """)]
    static SceneObject Hint()
    {
        var page = Page("Hint").With(
            RoundButton(Icons.Calendar).Pin(Align.Left, 48, 100).Get(out Rectangle first),
            RoundButton(Icons.Play).Pin(Align.Right, 60, -200).Get(out Rectangle second));
        // Pointing must exist before the tree is completed, since the tutorial is stored in its
        // Hint field.
        page.Add(out Pointing pointing);
        pointing.Targets = [first, second];
        return page.With(
            MainButton("Show").Pin(Align.Bottom, 0, 240).OnClick(pointing, static p => p.Show()),
            TooltipTutorial.Build().Get(out pointing.Hint));
    }

    sealed class Pointing : Component
    {
        public TooltipTutorial? Hint;
        public Rectangle[] Targets = [];

        /// <summary>
        /// Targets and names are two parallel lists, so a further target needs a name at the same
        /// index.
        /// </summary>
        public void Show() => Hint!.ShowTutorial(new(Targets, ["Lobby/Best/ThisMonth", "Lobby/Play"]));
    }
}
