/*
 * Shows the tutorial cards all at once, singly in a popup, and as a progress bar that fills on a
 * click. Cards lays out every entry of the configuration itself, while BigTile and Combo hand one
 * key to Open, which goes through the game's navigation.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

static class TutorialScenes
{
    [Demo("tutorial/cards", Script = "wait 1.2; picture")]
    static SceneObject Cards()
    {
        var cards = Box("Cards").Fill();
        foreach (var (index, entry) in Resources.Load<TutorialConfig>("TutorialConfig")!.Config.Index())
        {
            // Cards fill rows of three from the top. Index 4, for example, has column 1 and row 1,
            // so it lands at (0, 220).
            var column = index % 3;
            var row = index / 3;
            var card = entry.Card.Instantiate(cards).Rectangle;
            // The cards are shrunk to 38 percent so that three fit side by side at steps of 350.
            card.LocalScale = new(0.38f);
            card.AnchoredPosition = new((column - 1) * 350, 660 - row * 440);
        }
        return cards;
    }

    /// <summary>The animated tutorial card for the 2x2 tile, in a popup.</summary>
    [Demo("tutorial/big-tile", Script = """
        wait 1.7; picture; wait 0.6; picture taken; wait 2.7; picture last
        wait 0.7; picture empty; wait 2; picture again
        """)]
    static void BigTile() => Open("tile_600");

    [Demo("tutorial/combo", Script = "wait 2.9; picture; wait 0.2; picture sparks")]
    static void Combo() => Open(ZorvaneTutorialManager.GetKeyForCombosAndStreaksCard);

    /// <summary>
    /// The key selects the card and must be one the tutorial configuration knows. The set holds
    /// only this key, so the popup gets a single card.
    /// </summary>
    static void Open(string key)
    {
        var intent = new TutorialIntent(
            "",
            new HashSet<string> { key },
            TutorialCard.TutorialCardButtons.Popup,
            OnClose: null,
            ShowBasicPopupSequence: false);
        ZorvaneNavigation.Instance!.Push<TutorialCardPopup, TutorialIntent>(intent, animated: true);
    }

    /// <summary>
    /// The view is built as the first argument, so it is already assigned when the button after it
    /// takes it for its click.
    /// </summary>
    [Demo("tutorial/bar", Script = "wait 0.2; picture; click Run; wait 0.6; picture filling; wait 1.2; picture full")]
    static SceneObject Bar() => Page("Bar").With(Column(
        ProgressBarTutorialView.Build().Get(out ProgressBarTutorialView view),
        MainButton("Run").OnClick(view, static bar => bar.Animate())).AsColumn(spacing: 160));
}
