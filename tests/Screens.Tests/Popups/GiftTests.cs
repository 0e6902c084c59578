/*
 * Checks that gifts granted on the server are credited once and announced in the lobby, whatever
 * the player is doing and whenever the program stops. Gifts are granted either before a restart,
 * to be found at launch, or through Give while the game runs. AssertAnnounced then compares the
 * popup and the balance together, since coins are credited no later than their announcement. Tests
 * about crashes and lost receipts intercept the "/consume" request or restart at a chosen frame,
 * then look at the next launch.
 */
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Tests gifts from the support team. New players have 200 coins.</summary>
public sealed class GiftTests : PopupTest
{
    /// <summary>Shows an offer in the lobby, which has checked for gifts before.</summary>
    sealed class Offer : ILiveOpsCreativeManager
    {
        /// <summary>
        /// The job waits for the pushed screen, so the lobby's popup sequence is still busy with
        /// the offer when a test grants a gift.
        /// </summary>
        public IJob GetShowCreativeJob() => new SimpleJob(static () =>
        {
            var offer = new SimplePopupIntent { Title = "Offer", YesButtonText = "Close" };
            return Navigation.Push<SimplePopup, SimplePopupIntent>(offer, animated: true).AwaitScreen();
        });
    }

    static int Coins => (int)SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>();

    /// <summary>Grants coins while the game is running.</summary>
    void Give(int coins)
    {
        // The grant changes only the server. The forced init makes the running game ask for its
        // state again, and the run leaves time for the answer to be handled.
        Program.BuiltInServer.Grant("coins", coins);
        SDK.GameServer.ForceReinit();
        Host.Run(2.5);
    }

    static void AssertAnnounced(string gift, int balance)
    {
        // The balance is read while the popup is still open, so the coins must be there before the
        // player clicks "Action".
        Assert.Contains(gift, Assert.IsType<FlexiblePopup>(CurrentScreen).messageText.Get<TextLabel>()!.Text);
        Assert.Equal(balance, Coins);
    }

    /// <summary>Closes the popup that announces a new journey, if it comes before that of the gift.</summary>
    void CloseJourneyPopup()
    {
        if (CurrentScreen is PopupProgressionEventsSurfacing) PressEscape(wait: 2);
    }

    /// <summary>The support team grants two gifts before the player returns.</summary>
    [Theory]
    [InlineData("coins", "1500 coins", 200 + 1500)]
    [InlineData("single_tile", "power-ups", 200)]
    public void Gifts_waiting_at_launch_are_announced_once(string kind, string announced, int balance)
    {
        Program.Start();
        // Both grants are merged into one popup: 1000 + 500 gives "1500 coins" and a balance of
        // 1700. Power-ups are announced without a number and leave the 200 coins as they were.
        Program.BuiltInServer.Grant(kind, 1000);
        Program.BuiltInServer.Grant(kind, 500);
        Restart();

        SeeLobby();
        AssertAnnounced(announced, balance);
        Player.Click("Action");
        Assert.IsType<HomeScreen>(CurrentScreen);

        Restart();
        SeeLobby();
        // Looks through all open screens, since a gift popup could also lie beneath another one.
        Assert.DoesNotContain(RunningGame.Screens, static screen => screen is FlexiblePopup);
        AssertNothingFailed();
    }

    [Fact]
    public void Coins_and_power_ups_given_together_are_both_announced()
    {
        Program.Start();
        Program.BuiltInServer.Grant("single_tile", 2);
        Program.BuiltInServer.Grant("coins", 100);
        Restart();

        SeeLobby();
        // Coins are announced before power-ups although they were granted later. The balance is
        // 200 + 100 in both popups.
        AssertAnnounced("100 coins", 300);
        Player.Click("Action");
        AssertAnnounced("power-ups", 300);

        Player.Click("Action");
        Assert.IsType<HomeScreen>(CurrentScreen);
    }

    [Fact]
    public void Gifts_received_while_a_gift_popup_is_open_are_announced_after_it()
    {
        SeeLobby();
        Give(10);
        AssertAnnounced("10 coins", 210);

        // The new gift neither changes the open popup nor the balance. It is credited when its own
        // popup follows: 210 + 20 = 230.
        Give(20);
        AssertAnnounced("10 coins", 210);
        Player.Click("Action");
        AssertAnnounced("20 coins", 230);

        // Arrives during a popup that itself followed another, so the check for further gifts must
        // happen after each popup and not just after the first.
        Give(30);
        Player.Click("Action");
        AssertAnnounced("30 coins", 260);

        Player.Click("Action");
        Assert.IsType<HomeScreen>(CurrentScreen);
        AssertNothingFailed();
    }

    [Theory]
    [InlineData(LobbyScreen.Home), InlineData(LobbyScreen.Classic), InlineData(LobbyScreen.Daily)]
    [InlineData(LobbyScreen.ProgressionEvent), InlineData(LobbyScreen.ProgressionEvent, "Awards")]
    public void A_gift_received_during_the_last_lobby_popup_is_announced_right_after_it(
        LobbyScreen tab, string? page = null)
    {
        Program.Start(services => services.Replace<ILiveOpsCreativeManager>().FromInstance(new Offer()));
        Navigation.PushLobby(fade: false, tab, animated: false, source: "", skipPopups: true);
        Host.Run(2);
        CloseJourneyPopup();
        // For a page inside the tab, the first offer is closed and the page opened, which brings
        // the offer up again. The gift then arrives on that page.
        if (page is not null)
        {
            Player.Click("Yes");
            Player.Click(page);
            CloseJourneyPopup();
        }
        Assert.IsType<SimplePopup>(CurrentScreen);   // the offer

        Give(100);
        // Still the initial balance, because a gift is not credited while another popup is in the
        // way.
        Assert.Equal(200, Coins);

        Player.Click("Yes");
        AssertAnnounced("100 coins", 300);
    }

    [Fact]
    public void A_gift_received_in_a_game_is_announced_in_the_lobby()
    {
        Program.Start();
        OpenClassic();
        Give(100);
        Assert.IsAssignableFrom<GameScreen>(CurrentScreen);
        // The game screen must not be interrupted, and the coins wait for the lobby too.
        Assert.Equal(200, Coins);

        Navigation.PushLobby(fade: false, LobbyScreen.Home, animated: true, source: "", skipPopups: false);
        Host.Run(2);
        AssertAnnounced("100 coins", 300);
        AssertNothingFailed();
    }

    /// <summary>The gift was saved, but the preferences were not.</summary>
    [Fact]
    public void A_gift_is_announced_even_if_the_program_was_killed_on_receiving_it()
    {
        Program.Start();
        OpenClassic();
        // The client cannot report the gift as received, so the server still has it at the next
        // launch.
        Program.Proxy.Interceptor = Faults.ForPath("/consume", Faults.Unreachable);
        var preferences = Path.Combine(Folders.Root, "preferences.json");
        // Taken before the gift arrives and written back before SeeLobby starts the program again,
        // so that the launch reads preferences that know nothing of the gift.
        var olderVersion = File.ReadAllBytes(preferences);
        Give(100);
        Restart();
        File.WriteAllBytes(preferences, olderVersion);

        SeeLobby();
        AssertAnnounced("100 coins", 300);
    }

    [Fact]
    public void A_gift_is_announced_only_once_even_if_a_restored_server_offers_it_again()
    {
        Program.Proxy.Interceptor = Faults.ForPath("/consume", Faults.RespondWith("{}"));   // forgets the receipt
        SeeLobby();
        Give(100);
        AssertAnnounced("100 coins", 300);
        Player.Click("Action");
        Restart();

        SeeLobby();
        Assert.IsType<HomeScreen>(CurrentScreen);
        // The second offer of the same gift must not raise this to 400.
        Assert.Equal(300, Coins);
    }

    /// <summary>The program is killed up to three frames after each gift was received or credited.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Gifts_are_credited_exactly_once_whenever_the_program_is_killed(bool isCredited)
    {
        const int kills = 4;
        Program.Start();
        // Kills the program after 0, 1, 2 and 3 further frames. The rounds build on each other:
        // with 200 coins at first, the second round starts from 300.
        for (var frames = 0; frames < kills; frames++)
        {
            var balance = Coins;
            Program.BuiltInServer.Grant("coins", 100);
            Restart();

            Program.Load();
            // Stops at the moment under test, either when the coins are credited or when the flag
            // for the announcement is set, so that the frames below are counted from there.
            WaitFor(() => isCredited ? Coins > balance : PrefsEx.GetBool("Show_Manual_Rewards_Screen", false));
            Host.Frames(frames);
            Restart();

            SeeLobby();
            CloseJourneyPopup();
            // Once the coins were credited, only the balance is checked, as this case does not
            // require a popup. Otherwise the announcement must still come.
            if (isCredited) Assert.Equal(balance + 100, Coins);
            else AssertAnnounced("100 coins", balance + 100);
        }
    }
}
