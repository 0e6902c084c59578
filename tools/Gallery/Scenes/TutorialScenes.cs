/*
 * Shows the cards of the tutorial configuration together, scaled down in rows of three.
 */
using Zorvane.Engine;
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
            // Card 4 lands at x = (4 % 3 - 1) * 350 = 0 and y = 660 - 1 * 440 = 220. The count
            // goes up only after its last use here.
            shown.AnchoredPosition = new((place % 3 - 1) * 350, 660 - place++ / 3 * 440);
        }
        return cards;
    }
}
