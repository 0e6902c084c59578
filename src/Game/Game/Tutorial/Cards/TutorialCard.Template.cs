using Zorvane.Engine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class TutorialCard
{
    const float Width = 860, Beside = 1100, Seconds = 0.3f;

    static readonly AnimatorGraph sliding = new AnimatorGraph("Center").Trigger("ShowLeft").Trigger("ShowRight").Trigger("HideLeft").Trigger("HideRight")
        .State("Center").State("Right", new Clip("Right", 0).X("", new ClipKey(0, Beside)))
        .State("ShowLeft", Slide("ShowLeft", -Beside, 0)).State("ShowRight", Slide("ShowRight", Beside, 0))
        .State("HideLeft", Slide("HideLeft", 0, -Beside)).State("HideRight", Slide("HideRight", 0, Beside))
        .Go(AnimatorGraph.Any, "ShowLeft", When.Trigger("ShowLeft")).Go(AnimatorGraph.Any, "ShowRight", When.Trigger("ShowRight"))
        .Go(AnimatorGraph.Any, "HideLeft", When.Trigger("HideLeft")).Go(AnimatorGraph.Any, "HideRight", When.Trigger("HideRight"));

    /// <summary>A card with its picture above its words. The texts are those of the key.</summary>
    public static TutorialCard Build(string key, SceneObject picture, string title, string message)
    {
        var root = Card(key).Width(Width).AsColumn(spacing: 30, around: 48).Add(out TutorialCard card).Add(out card.animator).Add(out SwipeComponent swipe).With(
            Tray("Picture").Size(Width - 96, 520).With(picture),
            Title(title).Term($"Tutorial/{key}/Title"),
            Paragraph(message).Size(Width - 160, 96).Term($"Tutorial/{key}/Message"),
            MainButton("Got it").Named("Continue").Term("Tutorial/Continue").OnClick(card, static c => c.OnClickContinue()).Get(out SceneObject goOn),
            Row(
                Box().Size(96, 106).With(RoundButton(Icons.Back, "Previous").OnClick(card, static c => c.OnClickPrevious()).Get(out card.previousButton)),
                Box().Size(420, 0),
                Box().Size(96, 106).With(RoundButton(Icons.Forward, "Next").OnClick(card, static c => c.OnClickNext()).Get(out card.nextButton))).Get(out SceneObject leafing),
            CloseButton().OnClick(card, static c => c.OnClickClose()));
        card.buttons = new() { { TutorialCardButtons.Popup, goOn }, { TutorialCardButtons.Library, leafing } };
        card.animator.Graph = sliding;
        swipe.onSwipe.Wire(card, static (c, way) =>
        {
            if (way == SwipeComponent.SwipeType.left) c.OnClickNext();
            else c.OnClickPrevious();
        });
        return card;
    }

    static Clip Slide(string name, float from, float to) =>
        new Clip(name, Seconds).X("", new(0, from), new(Seconds, to)).Call<TutorialCard>(Seconds, static card => card.ShowAnimationFinished());
}
