using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

static class TutorialScenes
{
    [Demo("tutorial/cards", Script = "wait 1.2; picture")]
    static SceneObject Cards()
    {
        var cards = Box("Cards").Fill();
        var place = 0;
        foreach (var card in Resources.Load<TutorialConfig>("TutorialConfig")!.Config)
        {
            var shown = card.Card.Instantiate(cards).Rectangle;
            shown.LocalScale = new(0.38f);
            shown.AnchoredPosition = new((place % 3 - 1) * 350, 660 - place++ / 3 * 440);
        }
        return cards;
    }

    [Demo("tutorial/bar", Script = "wait 0.2; picture; click Run; wait 0.6; picture filling; wait 1.2; picture full")]
    static SceneObject Bar() => Page("Bar").With(Column(
        ProgressBarTutorialView.Build().Get(out ProgressBarTutorialView view),
        MainButton("Run").OnClick(view, static bar => bar.Animate())).AsColumn(spacing: 160));
}
