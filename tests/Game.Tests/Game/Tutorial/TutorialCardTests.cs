/*
 * Drives the tutorial cards through a running game and reads from the scene which cards are there
 * and which is current. Start comes before any access to the scene. Cards then appear through a
 * job, a pushed library or popup, or the start itself, and are left by clicks or Escape. Host.Run
 * lets game time pass, so what is checked straight after a click is the state in mid-transition.
 * What the player has seen is static state, which Start resets.
 */
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class TutorialCardTests : GameTest
{
    static TutorialCardsSequence Sequence => Scene.Find<TutorialCardsSequence>()!;
    static string[] Cards => [.. Scene.FindAll<TutorialCard>().Select(KeyOf)];

    /// <summary>
    /// An instance bears the name of its prefab plus "(Clone)"; what is left without it is the key
    /// of the card.
    /// </summary>
    static string KeyOf(TutorialCard card) => card.Name.Replace("(Clone)", "");

    void Start()
    {
        // The reset follows the start, so flags that a test sets beforehand still decide which
        // screen opens first.
        Program.Start();
        ZorvaneTutorialManager.Reset();
    }

    [Fact]
    public void What_is_new_in_a_game_is_explained_once()
    {
        Start();
        ZorvaneTutorialManager.SeeTutorial("tile_100");
        var manager = Scene.Container.Resolve<ITutorialManager>()!;
        var mechanics = new HashSet<string> { "tile_500", "tile_100", "tile_9999", "tile_Gem" };
        var job = manager.CreateShowTutorialPopupJob("Game_Screen", mechanics).Execute();
        Host.Run(0.5);
        // One of four is left at first: tile_100 has been seen, tile_9999 has no card, and
        // tile_500 waits until the first card is gone.
        Assert.Equal(["tile_Gem"], Cards);

        // The way back leads on as well.
        InputFeed.Key(Key.Escape, true);
        Host.Run(0.5);
        InputFeed.Key(Key.Escape, false);
        Assert.Equal(["tile_Gem", "tile_500"], Cards);
        Assert.False(job.IsCompleted);
        Sequence.CurrentCard.OnClickContinue();
        Host.Run(0.5);
        Assert.True(job.IsCompletedSuccessfully);
        Assert.Equal(["tile_100", "tile_Gem", "tile_500"],
            ZorvaneTutorialManager.GetAllAvailableKeys().Where(static key => key.StartsWith("tile_", StringComparison.Ordinal)));
        Assert.True(manager.CreateShowTutorialPopupJob("Game_Screen", mechanics).Execute().IsCompletedSuccessfully);
    }

    [Fact]
    public void The_library_is_leafed_through_one_card_at_a_time()
    {
        Start();
        ZorvaneTutorialManager.SeeTutorial("tile_Gem");
        ZorvaneTutorialManager.SeeTutorial("general_Onboarding");
        var intent = ZorvaneTutorialManager.GetIntentForLibrary("Settings");
        Assert.Equal(["general_Onboarding", "general_CombosAndStreaks", "tile_Gem", "ComingSoon"], intent.TutorialCardKeys.ToArray());
        ZorvaneNavigation.Instance!.Push<TutorialLibraryScreen, TutorialIntent>(intent, animated: true);
        Host.Run(0.5);
        // There is nothing before the first card, so the click has no effect.
        Sequence.CurrentCard.OnClickPrevious();
        Assert.Equal("general_Onboarding", KeyOf(Sequence.CurrentCard));
        var first = Sequence.CurrentCard;
        first.OnClickNext();
        // Three clicks with no frame in between lead on by one card: the second hits the card that
        // is leaving, the third comes during the transition.
        first.OnClickNext();
        Sequence.CurrentCard.OnClickNext();
        Assert.Equal("general_CombosAndStreaks", KeyOf(Sequence.CurrentCard));
        Host.Run(0.5);
        Sequence.CurrentCard.OnClickPrevious();
        Host.Run(0.5);
        // Going back brings up the same instance, returned to its place at 0, not a new copy.
        Assert.Same(first, Sequence.CurrentCard);
        Assert.Equal(0, first.Rectangle.AnchoredPosition.X);
    }

    [Fact]
    public void The_big_tile_is_emptied_on_its_card()
    {
        Start();
        Open("tile_600", "tile_700");
        // The query is lazy: the comparison itself runs the clock, in this order, so the counts
        // belong to 0.5, 2 and 3.3 seconds after the opening.
        Assert.Equal([6, 4, 2], from seconds in (double[])[0.5, 1.5, 1.3] select CountThings(seconds));
        Sequence.CurrentCard.OnClickContinue();
        Host.Run(0.5);
        Assert.Equal(2, CountThings(seconds: 3));   // nobody looks at it
        AssertNothingFailed();

        int CountThings(double seconds)
        {
            Host.Run(seconds);
            return Scene.Find<MultiCollect2X2TileAnimator>()!.FlyItems.Count;
        }
    }

    [Theory]
    [InlineData("default", false)]
    [InlineData("with_particles", true)]
    public void Cards_show_points_as_games_do(string style, bool hasSparks)
    {
        Start();
        SDK.RemoteConfig.NewValuesFetched(new() { ["badges_config"] = JObject.Parse($$"""{ "stats_badge": { "style": "{{style}}" } }""") });
        Open(ZorvaneTutorialManager.GetKeyForCombosAndStreaksCard);
        Assert.Equal(hasSparks, Sequence.CurrentCard.GetInChildren<ParticleSystem>() is not null);
    }

    /// <summary>The board shows another one.</summary>
    [Fact]
    public void The_card_of_gems_has_the_gem_that_the_game_asks_for()
    {
        Start();
        var design = new StringReader("Gems: other 5 = *.... ..... ..... ..... .....");
        RunningGame.OpenLevel(LevelBank.Read(design)[0].ToObject<Level<IGameLogicComponentsProvider>>()!);
        Host.Run(4);
        Open("tile_Gem");
        var wanted = Playing.Player.Game.GameInitDataMap.gemCounterData!.Keys.Single();
        var gem = ZorvaneDailyChallengeGemsHolder.GetGemsConfig()
            .CreateInGameGem(GemTileData.MonthOf(wanted), container: null, addSocket: false);
        Assert.Equal(gem.baseLayer.Sprite, Scene.Find<GemInPlay>()!.GetInChildren<Gem>()!.baseLayer.Sprite);
    }

    /// <summary>
    /// Pushes the popup without animation, so one frame is enough for its cards to be there. The
    /// keys go through a set, which drops duplicates.
    /// </summary>
    void Open(params string[] keys)
    {
        ZorvaneNavigation.Instance!.Push<TutorialCardPopup, TutorialIntent>(
            new("", new HashSet<string>(keys), TutorialCard.TutorialCardButtons.Popup, OnClose: null, ShowBasicPopupSequence: false),
            animated: false);
        Host.Frame();
    }

    [Fact]
    public void Players_who_learn_from_cards_get_to_their_first_game_too()
    {
        // Both are set before the start, which then opens the card library instead of the home
        // screen.
        ZorvaneTutorialManager.OnboardingTutorialCompleted = false;
        ZorvaneTutorialManager.AllocationRandomValue = 0;
        Start();
        Assert.IsType<TutorialLibraryScreen>(RunningGame.Shown);
        Sequence.CurrentCard.OnClickContinue();
        Host.Run(0.5);
        Sequence.CurrentCard.OnClickContinue();
        Host.Run(1);
        // The library has gone from the stack, so no way leads back into it from the game.
        Assert.Equal([typeof(GameScreen)], RunningGame.Screens.Select(static screen => screen.GetType()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_a_card_to_show_the_player_stays_where_he_was(bool animated)
    {
        Start();
        var nothing = new TutorialIntent(
            "", new HashSet<string> { "tile_9999" }, TutorialCard.TutorialCardButtons.Popup, OnClose: null, ShowBasicPopupSequence: false);
        ZorvaneNavigation.Instance!.Push<TutorialCardPopup, TutorialIntent>(nothing, animated);
        Host.Run(1);
        // The popup finds no card for tile_9999 and leaves nothing on the stack above the home
        // screen.
        Assert.IsType<HomeScreen>(Assert.Single(RunningGame.Screens));
        AssertNothingFailed();
    }
}
