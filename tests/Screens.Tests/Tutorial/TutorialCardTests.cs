/*
 * Checks the cards that explain game mechanics, in the three places where they appear: before a
 * game, in the library and in a popup. Explain() runs the job that picks the unseen cards, while
 * Open() pushes the popup with given keys. Continue() then clicks through the sequence, and
 * CardsShownSoFar reads from the scene which cards have been reached. Because Start() resets the
 * seen tutorials, a test marks its own keys as seen after that call.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class TutorialCardTests : GameTest
{
    const string Gem = "tile_Gem";
    const string AppleBush = "tile_100";
    const string Ice = "tile_500";
    const string BigTile = "tile_600";
    const string ToyBox = "tile_700";
    /// <summary>
    /// No card exists for this key: Explain() leaves it out, and a popup with no other key closes
    /// by itself.
    /// </summary>
    const string Unknown = "tile_9999";
    const string Basics = "general_Onboarding";
    const string Combos = "general_CombosAndStreaks";

    static TutorialCardsSequence Sequence => Scene.Find<TutorialCardsSequence>()!;
    static IEnumerable<string> CardsShownSoFar => Scene.FindAll<TutorialCard>().Select(KeyOf);

    /// <summary>
    /// Cards are instances of prefabs, whose names get a suffix: "tile_Gem(Clone)" becomes
    /// "tile_Gem".
    /// </summary>
    static string KeyOf(TutorialCard card) => card.Name.Replace("(Clone)", "");

    void Start()
    {
        Program.Start();
        ZorvaneTutorialManager.Reset();
    }

    /// <summary>Shows the cards before a game with these mechanics. The task ends after the last card.</summary>
    static Task Explain(params string[] mechanics)
    {
        var manager = Scene.Container.Resolve<ITutorialManager>()!;
        return manager.CreateShowTutorialPopupJob("Game_Screen", new HashSet<string>(mechanics)).Execute();
    }

    void Continue()
    {
        // The half second lets the next card move in; clicks during that movement are ignored.
        Sequence.CurrentCard.OnClickContinue();
        Host.Run(0.5);
    }

    [Fact]
    public void New_mechanics_are_explained_once()
    {
        Start();
        ZorvaneTutorialManager.SeeTutorial(AppleBush);

        var explanation = Explain(Ice, AppleBush, Unknown, Gem);
        Host.Run(0.5);
        Continue();
        // Of the four requested keys, one was seen before and one has no card. The remaining two
        // appear in the manager's order, not in the order of the arguments.
        Assert.Equal([Gem, Ice], CardsShownSoFar);

        Continue();
        Assert.True(explanation.IsCompletedSuccessfully);
        // Starting the game may mark other tutorials as seen, so only the tile keys are compared.
        // They come in the order in which they were seen.
        var seen = ZorvaneTutorialManager.GetAllAvailableKeys()
            .Where(static key => key.StartsWith("tile_", StringComparison.Ordinal));
        Assert.Equal([AppleBush, Gem, Ice], seen);

        // With nothing left to explain, the task is complete at once, without any time passing.
        Assert.True(Explain(Ice, AppleBush, Unknown, Gem).IsCompletedSuccessfully);
    }

    [Fact]
    public void Escape_leads_to_the_next_card()
    {
        Start();
        var explanation = Explain(Gem, Ice);
        Host.Run(0.5);
        Assert.Equal([Gem], CardsShownSoFar);

        InputFeed.Key(Key.Escape, true);
        Host.Run(0.5);   // holding the key does not skip further cards
        InputFeed.Key(Key.Escape, false);
        Assert.Equal([Gem, Ice], CardsShownSoFar);
        Assert.False(explanation.IsCompleted);
    }

    [Fact]
    public void The_tutorial_library_contains_the_basic_cards_and_those_already_seen()
    {
        ZorvaneTutorialManager.SeeTutorial(Gem);
        ZorvaneTutorialManager.SeeTutorial(Basics);

        var cards = ZorvaneTutorialManager.GetIntentForLibrary("Settings").TutorialCardKeys;

        // The combos card is listed although it was not seen, the basics card appears only once
        // although it was, and the gem card is there only because it was seen.
        Assert.Equal([Basics, Combos, Gem, "ComingSoon"], cards.ToArray());
    }

    [Fact]
    public void The_tutorial_library_moves_one_card_at_a_time_and_can_be_closed_at_any_card()
    {
        Start();
        ZorvaneTutorialManager.SeeTutorial(Gem);
        ZorvaneNavigation.Instance!.Push<TutorialLibraryScreen, TutorialIntent>(
            ZorvaneTutorialManager.GetIntentForLibrary("Settings"), animated: true);
        Host.Run(0.5);
        var first = Sequence.CurrentCard;

        // The library opens at its first card, so going back from there changes nothing.
        first.OnClickPrevious();
        Assert.Equal(Basics, KeyOf(Sequence.CurrentCard));

        // Further clicks while the next card moves in have no effect.
        first.OnClickNext();
        first.OnClickNext();
        Sequence.CurrentCard.OnClickNext();
        // Three clicks moved the library by one card only, from the basics to the combos and not
        // on to the gem.
        Assert.Equal(Combos, KeyOf(Sequence.CurrentCard));
        var dots = Scene.Find<DottedScrollbar>()!.GetAllInChildren<ScrollbarDot>();
        var sizes = dots.Select(static dot => dot.GetInChildren<Image>()!.Rectangle.Size.X);
        Assert.Equal([18, 30, 18, 18], sizes);   // the dot of the current card is larger

        Host.Run(0.5);
        Sequence.CurrentCard.OnClickPrevious();
        Host.Run(0.5);
        // Going back shows the same card object again, and it has to return to its resting
        // position.
        Assert.Same(first, Sequence.CurrentCard);
        Assert.Equal(0, first.Rectangle.AnchoredPosition.X);

        first.OnClickClose();
        Host.Run(1);
        Assert.DoesNotContain(RunningGame.Screens, static screen => screen is TutorialLibraryScreen);
    }

    [Fact]
    public void The_big_tile_card_shows_the_tile_being_emptied()
    {
        Start();
        // The second key provides a card to move on to, which hides the first one.
        Open(BigTile, ToyBox);
        // The waits add up: six items are left after 0.5 seconds, four after 2 and two after 3.3.
        Assert.Equal(6, CountItemsAfter(seconds: 0.5));
        Assert.Equal(4, CountItemsAfter(seconds: 1.5));
        Assert.Equal(2, CountItemsAfter(seconds: 1.3));

        Continue();
        Assert.Equal(2, CountItemsAfter(seconds: 3));   // the animation is paused while the card is hidden
        AssertNothingFailed();

        int CountItemsAfter(double seconds)
        {
            Host.Run(seconds);
            return Scene.Find<MultiCollect2X2TileAnimator>()!.FlyItems.Count;
        }
    }

    [Theory]
    [InlineData("default", false)]
    [InlineData("with_particles", true)]
    public void Cards_show_points_in_the_same_style_as_games(string style, bool hasSparks)
    {
        Start();
        var badges = JObject.Parse($$"""{ "stats_badge": { "style": "{{style}}" } }""");
        // The config must arrive before the card is opened, since the card is not opened again for
        // the new style.
        SDK.RemoteConfig.NewValuesFetched(new() { ["badges_config"] = badges });

        Open(ZorvaneTutorialManager.GetKeyForCombosAndStreaksCard);

        Assert.Equal(hasSparks, Sequence.CurrentCard.GetInChildren<ParticleSystem>() is not null);
    }

    /// <summary>The board contains another gem (4), and the level has a further goal: apples (100).</summary>
    [Fact]
    public void The_gem_card_shows_the_gem_from_the_current_goal()
    {
        Start();
        // Matches the key "5" in the win conditions of the level below.
        const int goal = 5;
        RunningGame.OpenLevel(JSON.Deserialize<Level<IGameLogicComponentsProvider>>("""
            { "number": 1, "config": {
                "win_conditions": { "collect": { "100": 3, "5": 2 } },
                "board_start": { "layout": { "board": [{ "4": {} }] } } } }
            """)!);
        Host.Run(4);

        Open(Gem);

        // Builds the expected gem separately and compares only the sprites, because the card has a
        // gem object of its own.
        var gem = ZorvaneDailyChallengeGemsHolder.GetGemsConfig()
            .CreateInGameGem(GemTileData.MonthOf(goal), container: null, addSocket: false);
        var shown = Scene.Find<CurrentGameGem>()!.GetInChildren<Gem>()!;
        Assert.Equal(gem.baseLayer.Sprite, shown.baseLayer.Sprite);
    }

    void Open(params string[] keys)
    {
        ZorvaneNavigation.Instance!.Push<TutorialCardPopup, TutorialIntent>(PopupWith(keys), animated: false);
        // One frame is enough without an animation, and it keeps the waits of the tests close to
        // the age of the card.
        Host.Frame();
    }

    static TutorialIntent PopupWith(params string[] keys) => new(
        OpenSource: "",
        new HashSet<string>(keys),
        TutorialCard.TutorialCardButtons.Popup,
        OnClose: null,
        ShowBasicPopupSequence: false);

    [Fact]
    public void The_card_tutorial_leads_to_the_first_game()
    {
        // Both values must be set before the start, which chooses the first screen by them. An
        // allocation of 0 selects the cards instead of the lessons on the board.
        ZorvaneTutorialManager.OnboardingTutorialCompleted = false;
        ZorvaneTutorialManager.AllocationRandomValue = 0;
        Start();
        Assert.IsType<TutorialLibraryScreen>(RunningGame.CurrentScreen);

        Continue();
        Continue();
        Host.Run(0.5);

        Assert.Equal([typeof(GameScreen)], RunningGame.Screens.Select(static screen => screen.GetType()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_popup_without_cards_closes_immediately(bool animated)
    {
        Start();
        ZorvaneNavigation.Instance!.Push<TutorialCardPopup, TutorialIntent>(PopupWith(Unknown), animated);
        Host.Run(1);
        // The popup must be gone whether or not it was still moving in, with only the lobby left.
        Assert.IsType<HomeScreen>(Assert.Single(RunningGame.Screens));
        AssertNothingFailed();
    }
}
