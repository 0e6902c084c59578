namespace Zorvane.Scripts.Screens;

/// <summary>What lies in the top bar: the awards always, the purse and the missions where they are there.</summary>
public enum TopNavigationBarState { All3, AwardTasks, AwardWallet, Award }

/// <summary>Which of the purse and the bonus levels lie in the top bar.</summary>
public enum TopNavigationButtonsState { None, Wallet, Bonus, WalletBonus }

/// <summary>Lays the top bar out anew whenever its purse or its other button comes or goes.</summary>
public abstract class TopBarLayoutHelper<T> : Component where T : notnull
{
    public NavigationButtonStatus walletContainer = null!;
    public UIState<T> topBarState = [];

    protected abstract NavigationButtonStatus OtherButton { get; }
    protected abstract T GetState(bool hasWallet, bool hasButton);

    protected override void OnEnabled()
    {
        walletContainer.OnStatusChanged += StatusChangedCallback;
        OtherButton.OnStatusChanged += StatusChangedCallback;
        StatusChangedCallback();
    }

    protected override void OnDisabled()
    {
        walletContainer.OnStatusChanged -= StatusChangedCallback;
        OtherButton.OnStatusChanged -= StatusChangedCallback;
    }

    void StatusChangedCallback() =>
        topBarState.SetState(GetState(walletContainer.Object.ActiveSelf, OtherButton.Object.ActiveSelf));
}

/// <summary>For a bar with awards, purse and missions.</summary>
public sealed class NavigationButtonsLayoutHelper : TopBarLayoutHelper<TopNavigationBarState>
{
    public NavigationButtonStatus taskButtonContainer = null!;

    protected override NavigationButtonStatus OtherButton => taskButtonContainer;

    protected override TopNavigationBarState GetState(bool hasWallet, bool hasButton) => (hasWallet, hasButton) switch
    {
        (true, true) => TopNavigationBarState.All3,
        (true, false) => TopNavigationBarState.AwardWallet,
        (false, true) => TopNavigationBarState.AwardTasks,
        _ => TopNavigationBarState.Award,
    };
}

/// <summary>For a bar with purse and bonus levels.</summary>
public sealed class BonusButtonLayoutHelper : TopBarLayoutHelper<TopNavigationButtonsState>
{
    public NavigationButtonStatus bonusButtonContainer = null!;

    protected override NavigationButtonStatus OtherButton => bonusButtonContainer;

    protected override TopNavigationButtonsState GetState(bool hasWallet, bool hasButton) => (hasWallet, hasButton) switch
    {
        (true, true) => TopNavigationButtonsState.WalletBonus,
        (true, false) => TopNavigationButtonsState.Wallet,
        (false, true) => TopNavigationButtonsState.Bonus,
        _ => TopNavigationButtonsState.None,
    };
}
