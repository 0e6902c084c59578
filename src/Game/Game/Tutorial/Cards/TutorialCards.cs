/*
 * Defines the content of the tutorial, pairing each key and analytics name with a card template.
 * Build lists the entries in display order. For each one, Card has TutorialCard.Build place the
 * picture and texts, then runs the optional connect step for pictures whose components the card
 * must know. TutorialCardsSequence later filters the entries by key and instantiates a template
 * when its card is first shown.
 */
using static Zorvane.Scripts.Look;
using static Zorvane.Scripts.Screens.TutorialPictures;

namespace Zorvane.Scripts.Screens;

/// <summary>Builds the cards of the <see cref="TutorialConfig"/>.</summary>
static class TutorialCards
{
    /// <summary>
    /// In the first board, the figure "222" completes the middle row from a start two cells, 2 * 92
    /// = 184, below its gap. In the combo board, a single tile in the centre completes a row and a
    /// column at once, which is what the text describes.
    /// </summary>
    public static TutorialConfig Build() => new()
    {
        Config =
        [
            Card(ZorvaneTutorialManager.GetKeyForOnboardingCard, "onboarding",
                Clear(["00000", "00000", "12221", "00000", "00000"], new(0, -2)),
                "Fill and clear", "Drag pieces onto the board. Fill rows, columns and squares to clear them."),
            Card(ZorvaneTutorialManager.GetKeyForCombosAndStreaksCard, "combos_and_streaks",
                Clear(["00100", "00100", "11211", "00100", "00100"], new(2, -2), praise: "Common/Labels/Flavor/2xCombo")
                    .WithSparks(),
                "Combos and streaks", "Clear several lines at once, or clear move after move, to score more.",
                ConnectSparks),
            Card("tile_Gem", "gem",
                WithCurrentGameGem(Tile(Tiles.GemBed, holds: Tiles.Gem(1), size: 0.8f)),
                "Gems", "Clear the tile under a gem to collect it."),
            Card("tile_100", "apple_bush",
                Tile(Tiles.AppleBush, holds: Tiles.Apple, Tiles.AppleSize, Tiles.ApplePositions),
                "Apple bushes", "Each clear picks a few apples."),
            Card("tile_200", "letter_box",
                Tile(Tiles.LetterBox, holds: Tiles.Letter, size: 0.56f),
                "Letter boxes", "Each clear delivers a letter, until you have enough."),
            Card("tile_300", "bubble",
                Tile(Tiles.Bubble),
                "Bubbles", "They pop when you clear their cell."),
            Card("tile_400", "blocker",
                Tile(Tiles.Blocker),
                "Stones", "They never go away. Play around them."),
            Card("tile_500", "ice",
                Tile(Tiles.Plain, holds: Tiles.Ice, flies: false),
                "Ice", "The first clear breaks the ice. The second removes the tile."),
            Card("tile_600", "big_tile",
                TutorialCardMultiCollect2X2Tile.Build(),
                "Flower beds", "They cover four cells. Each one you clear gives you a blossom.",
                TutorialCardMultiCollect2X2Tile.Connect),
            Card("tile_700", "toy_block",
                Tile(Tiles.ToyBlock, holds: Tiles.ToyBlue, Tiles.ToySize, Tiles.ToyPositions),
                "Toy boxes", "Clear them until they are empty."),
            Card(ZorvaneTutorialManager.GetKeyForComingSoonCard, "coming_soon",
                Silhouettes(Tiles.Apple, Tiles.Letter, Tiles.Gem(1), Tiles.Blossom, Tiles.ToyBlue, Tiles.Bubble),
                "More to discover", "You’ll learn about new tiles when you first meet them."),
        ],
    };

    /// <summary>Hides the sparks on the card while the score popups have their default style.</summary>
    static void ConnectSparks(TutorialCard card)
    {
        var sparks = card.Object.FindChildRecursively("Sparks");
        // Replaces the empty map that the card starts with. TutorialCard.Initialize later selects
        // one of the two entries through SetState.
        card.defaultBadgeStyle = new() { { Bool.True, [] }, { Bool.False, sparks } };
    }

    static SceneObject WithCurrentGameGem(SceneObject picture)
    {
        // The component goes on the held item, not on the tile, because it disables the Image of
        // its own object and creates the gem there. The clip moves and fades that same object, so
        // the new gem follows the animation. Single throws unless the picture has exactly one
        // child, as it does when Tile gets no places.
        picture.Children.Single().Add(out CurrentGameGem _);
        return picture;
    }

    /// <param name="connect">Called to connect the card to the components in its picture.</param>
    static TutorialConfig.TutorialCardConfig Card(
        string key,
        string analyticsName,
        SceneObject picture,
        string title,
        string message,
        Action<TutorialCard>? connect = null)
    {
        // Connecting has to wait until the card is built, because the connect methods search the
        // card for parts of its picture. The key also forms the localisation terms, such as
        // "Tutorial/tile_100/Title", so renaming it affects both the texts and the filtering.
        var card = TutorialCard.Build(key, picture, title, message);
        connect?.Invoke(card);
        return new(key, analyticsName, card);
    }
}
