namespace Zorvane.Scripts.Screens;

/// <summary>
/// The contents of the top bar: always the awards, plus the wallet and the missions if they are available.
/// </summary>
public enum TopNavigationBarState { All3, AwardTasks, AwardWallet, Award }

/// <summary>Whether the top bar contains the wallet, the bonus levels, both or neither.</summary>
public enum TopNavigationButtonsState { None, Wallet, Bonus, WalletBonus }

/// <summary>Updates the top bar's layout whenever the wallet or the other button is shown or hidden.</summary>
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

/// <summary>Lays out a top bar with awards, wallet and missions.</summary>
public sealed class NavigationButtonsLayoutHelper : TopBarLayoutHelper<TopNavigationBarState>
{
    public NavigationButtonStatus taskButtonContainer = null!;

    protected override NavigationButtonStatus OtherButton => taskButtonContainer;

    protected override TopNavigationBarState GetState(bool hasWallet, bool hasButton) =>
        (hasWallet, hasButton) switch
        {
            (true, true) => TopNavigationBarState.All3,
            (true, false) => TopNavigationBarState.AwardWallet,
            (false, true) => TopNavigationBarState.AwardTasks,
            _ => TopNavigationBarState.Award,
        };
}

/// <summary>Lays out a top bar with wallet and bonus levels.</summary>
public sealed class BonusButtonLayoutHelper : TopBarLayoutHelper<TopNavigationButtonsState>
{
    public NavigationButtonStatus bonusButtonContainer = null!;

    protected override NavigationButtonStatus OtherButton => bonusButtonContainer;

    protected override TopNavigationButtonsState GetState(bool hasWallet, bool hasButton) =>
        (hasWallet, hasButton) switch
        {
            (true, true) => TopNavigationButtonsState.WalletBonus,
            (true, false) => TopNavigationButtonsState.Wallet,
            (false, true) => TopNavigationButtonsState.Bonus,
            _ => TopNavigationButtonsState.None,
        };
}
