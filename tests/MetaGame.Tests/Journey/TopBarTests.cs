namespace Zorvane.Game.Tests;

public sealed class TopBarTests : GameTest
{
    [Fact]
    public void The_layout_of_the_top_bar_follows_its_visible_buttons()
    {
        Program.Start();
        var navigationLayouts = Layouts<NavigationButtonsLayoutHelper, TopNavigationBarState>(
            static (bar, missions) => bar.taskButtonContainer = missions);
        var bonusLayouts = Layouts<BonusButtonLayoutHelper, TopNavigationButtonsState>(
            static (bar, bonus) => bar.bonusButtonContainer = bonus);

        Assert.Equal(["All3", "AwardTasks", "Award", "AwardWallet"], navigationLayouts);
        Assert.Equal(["WalletBonus", "Bonus", "None", "Wallet"], bonusLayouts);
    }

    /// <summary>
    /// Returns the layouts with the wallet and the button, only the button, neither, and only the wallet.
    /// </summary>
    static string[] Layouts<THelper, TState>(Action<THelper, NavigationButtonStatus> addButton)
        where THelper : TopBarLayoutHelper<TState>, new()
        where TState : struct, Enum
    {
        var bar = new SceneObject("Bar", ScreenManager.Instance!.Object);
        bar.SetActive(false);

        var helper = bar.Add<THelper>();
        helper.walletContainer = new SceneObject("Wallet", bar).Add<NavigationButtonStatus>();
        var button = new SceneObject("Button", bar).Add<NavigationButtonStatus>();
        addButton(helper, button);

        var looks = Enum.GetValues<TState>().Select(state => (state, look: new SceneObject($"{state}", bar))).ToList();
        foreach (var (state, look) in looks) helper.topBarState.Add(state, look);
        bar.SetActive(true);

        var all = Shown();
        var onlyButton = Toggle(helper.walletContainer);
        var neither = Toggle(button);
        var onlyWallet = Toggle(helper.walletContainer);
        return [all, onlyButton, neither, onlyWallet];

        string Toggle(NavigationButtonStatus button)
        {
            button.Object.SetActive(!button.Object.ActiveSelf);
            return Shown();
        }

        string Shown() => Assert.Single(looks, static entry => entry.look.ActiveSelf).look.Name;
    }
}
