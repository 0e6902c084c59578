/*
 * Assembles the object tree of a tutorial card and the animator graph that slides cards in and
 * out. Build wires swipes and buttons to the card's OnClick methods and fills the button groups
 * from which Initialize picks one. CreateGraph makes a single graph that all cards share. Its
 * trigger names must match what Move composes, "Show" or "Hide" plus a Direction, and Initialize
 * plays its "Right" state by name.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class TutorialCard
{
    const float Width = 860;
    /// <summary>
    /// The old and the new card both travel this distance, so at a width of 860 a space of 1100 -
    /// 860 = 240 stays between them.
    /// </summary>
    const float SideOffset = 1100;
    const float SlideSeconds = 0.3f;
    /// <summary>
    /// How long a card takes to fade in or out, in seconds. If it did not fade, wide windows would show it beside the
    /// current card.
    /// </summary>
    const float FadeSeconds = 0.1f;

    static readonly AnimatorGraph sliding = CreateGraph();

    /// <summary>
    /// Builds a card with a picture above its texts. Their localisation keys are derived from <paramref name="key"/>.
    /// </summary>
    public static TutorialCard Build(string key, SceneObject picture, string title, string message)
    {
        var root = Card(key)
            .Width(Width)
            .AsColumn(spacing: 36, around: 60)
            .Add(out CanvasGroup _)
            .Add(out GroupFadeLayer _)
            .Add(out TutorialCard card)
            .Add(out SwipeComponent swipe)
            .Add(out card.animator);
        card.animator.Graph = sliding;
        // Swipes share the buttons' handlers, so they too do nothing during a slide or when the
        // button for that direction is inactive.
        swipe.onSwipe.Wire(card, static (c, direction) =>
        {
            if (direction == SwipeComponent.SwipeType.left) c.OnClickNext();
            else c.OnClickPrevious();
        });

        var tray = Tray("Picture").Size(Width - 120, 500).Add(out RectMask _).With(picture);
        var heading = Title(title).Term($"Tutorial/{key}/Title");
        var text = Paragraph(message).Width(Width - 120).MinHeight(110).Term($"Tutorial/{key}/Message");

        var continueButton = AnswerButtons(MainButton("Got it").Named("Continue").Term("Tutorial/Continue"))
            .OnClick(card, static c => c.OnClickContinue());
        var closeButton = CloseButton().OnClick(card, static c => c.OnClickClose());

        card.previousButton = RoundButton(Icons.Back, "Previous").OnClick(card, static c => c.OnClickPrevious());
        card.nextButton = RoundButton(Icons.Forward, "Next").OnClick(card, static c => c.OnClickNext());
        // The boxes have fixed sizes, so the row keeps its layout when the first or last card
        // deactivates one of the buttons.
        var browseButtons = Row(
            Box().Size(96, 106).With(card.previousButton),
            Box().Size(420, 0),
            Box().Size(96, 106).With(card.nextButton));

        card.buttons = new()
        {
            { TutorialCardButtons.Popup, continueButton },
            { TutorialCardButtons.Library, browseButtons, closeButton },
        };
        root.With(tray, heading, text, continueButton, browseButtons, closeButton);
        return card;
    }

    static AnimatorGraph CreateGraph()
    {
        var waiting = new Clip("Right", 0).X("", new ClipKey(0, SideOffset)).Alpha("", new ClipKey(0, 0));
        var graph = new AnimatorGraph("Center").State("Center").State("Right", waiting);
        Add("ShowLeft", from: -SideOffset, to: 0);
        Add("ShowRight", from: SideOffset, to: 0);
        Add("HideLeft", from: 0, to: -SideOffset);
        Add("HideRight", from: 0, to: SideOffset);
        return graph;

        void Add(string name, float from, float to)
        {
            var clip = new Clip(name, SlideSeconds).X("", new(0, from), new(SlideSeconds, to));
            // A card coming in is opaque after 0.1 s. One going out stays opaque until 0.3 - 0.1 =
            // 0.2 s and then fades.
            if (to == 0) clip.Alpha("", new(0, 0), new(FadeSeconds, 1));
            else clip.Alpha("", new(SlideSeconds - FadeSeconds, 1), new(SlideSeconds, 0));
            // Move blocks previous and next until this call at the end of the clip. Without it,
            // they would stay blocked after the first slide.
            clip.Call<TutorialCard>(SlideSeconds, static card => card.ShowAnimationFinished());
            graph.Trigger(name).State(name, clip).Go(AnimatorGraph.Any, name, When.Trigger(name));
        }
    }
}
