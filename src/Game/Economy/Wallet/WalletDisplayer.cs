namespace Zorvane.Scripts.Game;

/// <inheritdoc/>
public sealed class WalletDisplayer : IWalletDisplayer
{
    /// <summary>The callers that currently need the wallet.</summary>
    readonly HashSet<object> callers = [];
    readonly WalletView view;
    readonly INavigation navigation;

    public WalletDisplayer(WalletView view, INavigation navigation)
    {
        this.view = view;
        this.navigation = navigation;

        // Screens can change while the wallet is visible: a deep link may close a game whose coins are still flying,
        // and open the lobby instead.
        navigation.ScreenResumed += UpdatePosition;
        navigation.ScreenPushed += UpdatePosition;
    }

    public SceneObject FlyTarget => view.coin;

    /// <summary>Whether the wallet is only shown for coins earned in a game.</summary>
    bool IsForGameReward => callers.All(static caller => caller is CoinsToWalletRewardCollectAnimation);

    public void EnableWallet() => view.Object.SetActive(true);

    public void ShowWallet(object caller) => TaskExtensions.RunTask(() => ShowWalletAsync(caller));
    public void HideWallet(object caller) => TaskExtensions.RunTask(() => HideWalletAsync(caller));

    public async Task ShowWalletAsync(object caller)
    {
        var wasVisible = callers.Count > 0;
        callers.Add(caller);
        UpdatePosition();
        if (!wasVisible) await PlayWithInputLocked(nameof(ShowWalletAsync), view.ShowWalletAsync);
    }

    public async Task HideWalletAsync(object caller)
    {
        if (!callers.Remove(caller)) return;

        UpdatePosition();
        if (callers.Count > 0) return;

        ChangePlusIconVisibility(false);
        await PlayWithInputLocked(nameof(HideWalletAsync), view.HideWalletAsync);
    }

    public void ChangePlusIconVisibility(bool enable) => view.EnablePlusButton(enable);

    public Task SetPriceDisplayed(
        int amount, PlayOnPriceNotificationDisplayer.ViewType viewType, bool animate, bool incremental)
    {
        view.playOnPriceNotificationDisplayer.SetPrice(amount, viewType);
        if (incremental) return PlayWithInputLocked(nameof(SetPriceDisplayed), view.ShowPriceIncrementAnimationAsync);
        if (animate) return PlayWithInputLocked(nameof(SetPriceDisplayed), view.ShowPriceAnimationAsync);
        return Task.CompletedTask;
    }

    public void CollectCoinsAnimation() => view.CoinCollectAnimation();

    /// <summary>
    /// Positions the wallet. If a game is open and the wallet is only shown for earned coins, it leaves the game's menu
    /// button uncovered.
    /// </summary>
    /// <param name="newScreen">The screen that is being shown. It may not be on the stack yet.</param>
    void UpdatePosition(UIScreenWithoutIntent? newScreen = null)
    {
        view.IsInShop = IsOpen<ShopScreen>();
        if (callers.Count > 0) view.Place(overGame: IsOpen<GameScreen>() && IsForGameReward);

        bool IsOpen<T>() => newScreen is T || navigation.Stack.Any(static screen => screen is T);
    }

    async Task PlayWithInputLocked(string key, Func<Task> animation)
    {
        using (new InputLocker(navigation, key)) await animation();
    }
}
