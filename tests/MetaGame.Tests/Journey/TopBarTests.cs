/*
 * Checks which layout object of a top bar is active as its wallet and its second button are shown
 * or hidden. Each test starts the program, has BuildBar assemble a small bar around a real layout
 * helper, and drives it through LayoutWith. The expected strings are the names of enum values,
 * because BuildBar names each layout object after its state.
 */
namespace Zorvane.Game.Tests;

public sealed class TopBarTests : GameTest
{
    [Fact]
    public void The_layout_of_the_navigation_follows_the_wallet_and_the_missions_button()
    {
        Program.Start();
        var bar = BuildBar<NavigationButtonsLayoutHelper, TopNavigationBarState>(
            static (helper, missions) => helper.taskButtonContainer = missions);

        // One bar serves all four checks, and each step toggles just one part, so the transitions
        // are tested as well as the end states.
        Assert.Equal("All3", bar.LayoutWith(wallet: true, button: true));
        Assert.Equal("AwardTasks", bar.LayoutWith(wallet: false, button: true));
        Assert.Equal("Award", bar.LayoutWith(wallet: false, button: false));
        Assert.Equal("AwardWallet", bar.LayoutWith(wallet: true, button: false));
    }

    [Fact]
    public void The_layout_of_the_buttons_follows_the_wallet_and_the_bonus_levels()
    {
        Program.Start();
        var bar = BuildBar<BonusButtonLayoutHelper, TopNavigationButtonsState>(
            static (helper, bonus) => helper.bonusButtonContainer = bonus);

        Assert.Equal("WalletBonus", bar.LayoutWith(wallet: true, button: true));
        Assert.Equal("Bonus", bar.LayoutWith(wallet: false, button: true));
        Assert.Equal("None", bar.LayoutWith(wallet: false, button: false));
        Assert.Equal("Wallet", bar.LayoutWith(wallet: true, button: false));
    }

    sealed record Bar(NavigationButtonStatus Wallet, NavigationButtonStatus Button, SceneObject[] Layouts)
    {
        /// <summary>Shows or hides the wallet and the button. Returns the name of the resulting layout.</summary>
        public string LayoutWith(bool wallet, bool button)
        {
            Wallet.Object.SetActive(wallet);
            Button.Object.SetActive(button);
            // No frame runs after the SetActive calls, so the helper must switch layouts during
            // them. Single fails if two layouts are active, and also if none is.
            return Assert.Single(Layouts, static layout => layout.ActiveSelf).Name;
        }
    }

    /// <summary>Builds a bar with a wallet, a button and an object for each layout.</summary>
    static Bar BuildBar<THelper, TState>(Action<THelper, NavigationButtonStatus> addButton)
        where THelper : TopBarLayoutHelper<TState>, new()
        where TState : struct, Enum
    {
        // The parent comes from the screen manager, so the program must have been started before.
        var root = new SceneObject("Bar", ScreenManager.Instance!.Object);
        root.SetActive(false);   // until it is complete
        var helper = root.Add<THelper>();
        var wallet = new SceneObject("Wallet", root).Add<NavigationButtonStatus>();
        var button = new SceneObject("Button", root).Add<NavigationButtonStatus>();
        helper.walletContainer = wallet;
        addButton(helper, button);

        List<SceneObject> layouts = [];
        foreach (var state in Enum.GetValues<TState>())
        {
            SceneObject layout = new($"{state}", root);
            helper.topBarState.Add(state, layout);
            layouts.Add(layout);
        }
        // The helper becomes active only now, when both containers and the layout of every state
        // are in place.
        root.SetActive(true);
        return new(wallet, button, [.. layouts]);
    }
}
