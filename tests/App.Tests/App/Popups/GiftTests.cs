/*
 * Checks that what support grants through Program.Box is put in the purse once and told by a
 * FlexiblePopup. A test grants on the server, then either restarts the program or lets Give make
 * the running game ask again, and AssertTold compares popup text and purse together. Gifts are
 * credited when they are told, so a gift that still waits leaves the purse at its old value. For
 * one test the class itself serves as the ILiveOpsCreativeManager, to put an offer of its own at
 * the end of the lobby's popups.
 */
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>What the support team gives, from the server to the purse. A player begins with 200 coins.</summary>
public sealed class GiftTests : PopupTest, ILiveOpsCreativeManager
{
    /// <summary>
    /// Deleted between two starts to imitate a kill that came after the grant was saved and before
    /// these were.
    /// </summary>
    static readonly string[] preferences = ["QRV_RewadsManager_ConsumedIds", "Show_Manual_Rewards_Screen", "Reward_Amount"];

    static int Coins => (int)SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>();

    /// <summary>The game hears of it while it runs.</summary>
    void Give(int coins)
    {
        // The grant alone changes only the server. ForceReinit makes the game ask again, and the
        // run leaves time for the answer and the popup.
        Program.Box.Grant("coins", coins);
        SDK.GameServer.ForceReinit();
        Host.Run(2.5);
    }

    static void AssertTold(string gift, int purse)
    {
        Assert.Contains(gift, Assert.IsType<FlexiblePopup>(Shown).messageText.Get<TextLabel>()!.Text);
        Assert.Equal(purse, Coins);
    }

    /// <summary>Support gives twice before the player comes back.</summary>
    [Theory]
    [InlineData("coins", 1700, "1500 coins")]
    [InlineData("single_tile", 200, "helpers")]
    public void Gifts_that_wait_at_the_start_are_told_once_as_what_they_are(string kind, int purse, string told)
    {
        // Both grants are made without a reinit, so they wait together for the next start. Coins
        // add up to one message, 1000 + 500 = 1500, and 200 + 1500 = 1700 in the purse; tiles
        // leave the purse at 200.
        Program.Start();
        Program.Box.Grant(kind, 1000);
        Program.Box.Grant(kind, 500);
        Restart();
        SeeLobby();
        AssertTold(told, purse);
        Player.Click("Action");
        Assert.IsType<HomeScreen>(Shown);
        Restart();
        SeeLobby();
        // Looks through the whole stack, as a gift told again could also lie below another screen.
        Assert.DoesNotContain(RunningGame.Screens, static screen => screen is FlexiblePopup);
        AssertNothingFailed();
    }

    [Fact]
    public void Gifts_that_come_while_the_player_reads_of_another_are_told_after_it()
    {
        SeeLobby();
        Give(10);
        AssertTold("10 coins", 210);
        // The open popup keeps its text, and the 20 coins stay out of the purse (still 210) until
        // the click brings their own popup.
        Give(20);
        AssertTold("10 coins", 210);
        Player.Click("Action");
        AssertTold("20 coins", 230);
        // This one arrives while a popup that itself had waited is open, so the queue must also go
        // on from there: 230 + 30 = 260.
        Give(30);
        Player.Click("Action");
        AssertTold("30 coins", 260);
        Player.Click("Action");
        Assert.IsType<HomeScreen>(Shown);
        AssertNothingFailed();
    }

    /// <summary>The lobby has asked for gifts already, and shows what comes after them.</summary>
    [Theory]
    [InlineData(LobbyScreen.Home), InlineData(LobbyScreen.Classic), InlineData(LobbyScreen.Daily)]
    [InlineData(LobbyScreen.ProgressionEvent), InlineData(LobbyScreen.ProgressionEvent, "Awards")]
    public void A_gift_that_comes_during_the_last_popup_of_the_lobby_is_told_in_the_same_visit(LobbyScreen tab, string? page = null)
    {
        Program.Start(services => services.Replace<ILiveOpsCreativeManager>().FromInstance(this));
        ZorvaneNavigation.Instance!.PushLobby(fade: false, tab, animated: false, source: "", skipPopups: true);
        Host.Run(2);
        PassJourney();
        // With a page, the first offer is closed and the offer must come up again over that page
        // before the gift is sent.
        if (page is not null)
        {
            Player.Click("Yes");
            Player.Click(page);
            PassJourney();
        }
        Assert.IsType<SimplePopup>(Shown);
        Give(100);
        // Nothing is credited under the open offer; closing it brings the gift's popup and the 100
        // coins.
        Assert.Equal(200, Coins);
        Player.Click("Yes");
        AssertTold("100 coins", 300);

        // That there is a journey is told first.
        void PassJourney()
        {
            if (Shown is PopupProgressionEventsSurfacing) PressEscape(wait: 2);
        }
    }

    /// <summary>
    /// The navigation is looked up when the job runs and not when it is made, because Instance is
    /// read inside the lambda.
    /// </summary>
    IJob ILiveOpsCreativeManager.GetShowCreativeJob() => new SimpleJob(static () => ZorvaneNavigation.Instance!
        .Push<SimplePopup, SimplePopupIntent>(new() { Title = "Offer", YesButtonText = "Close" }, animated: true).AwaitScreen());

    [Fact]
    public void A_gift_that_comes_in_a_game_waits_for_the_lobby()
    {
        Program.Start();
        OpenClassic();
        Give(100);
        Assert.IsAssignableFrom<GameScreen>(Shown);
        Assert.Equal(200, Coins);
        ZorvaneNavigation.Instance!.PushLobby(fade: false, LobbyScreen.Home, animated: true, source: "", skipPopups: false);
        Host.Run(2);
        AssertTold("100 coins", 300);
        AssertNothingFailed();
    }

    /// <summary>The disk has the grant, and not the preferences that tell of it.</summary>
    [Fact]
    public void A_gift_is_told_although_the_program_was_killed_when_it_came()
    {
        Program.Start();
        OpenClassic();
        // Only requests to "/consume" fail: the game receives the grant but cannot report it as
        // consumed. After the restart it must still be told, and counted once.
        Program.Gate.Instead = Faults.Only("/consume", Faults.Unreachable);
        Give(100);
        Restart();
        foreach (var key in preferences) Prefs.Delete(key);
        SeeLobby();
        AssertTold("100 coins", 300);
    }

    /// <summary>Each gift is cut off some frames after it came, or after it was told.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Gifts_come_once_whenever_the_program_is_killed(bool isTold)
    {
        // The rounds cut the program off 0, 1, 2 and 3 frames after the awaited moment.
        const int kills = 4;
        Program.Start();
        for (var frames = 0; frames < kills; frames++)
        {
            var purse = Coins;
            Program.Box.Grant("coins", 100);
            Restart();
            Program.Load();
            // The moment is either the rise of the purse, which comes with the telling, or the
            // earlier one when the preference for the gift screen is set.
            WaitFor(() => isTold ? Coins > purse : PrefsEx.GetBool("Show_Manual_Rewards_Screen", false));
            Host.Frames(frames);
            Restart();
            SeeLobby();
            // The purse is read anew in each round, so it goes 200, 300, 400 and so on; a lost
            // gift would add 0 and a doubled one 200.
            Assert.Equal(purse + 100, Coins);
        }
    }
}
