namespace Zorvane.Scripts.Game;

/// <inheritdoc/>
public sealed class WalletDisplayer : IWalletDisplayer
{
    /// <summary>Who needs the wallet now.</summary>
    readonly HashSet<object> callers = [];
    readonly WalletView view;
    readonly INavigation navigation;

    public WalletDisplayer(WalletView view, INavigation navigation)
    {
        (this.view, this.navigation) = (view, navigation);
        // A link may lead out of the game while its coins come in, to the lobby below or to another tab.
        navigation.ScreenResumed += UpdatePlace;
        navigation.ScreenPushed += UpdatePlace;
    }

    public SceneObject FlyTarget => view.coin;

    /// <summary>It is only there for coins that a game has earned.</summary>
    bool OnlyComesBy => callers.All(static caller => caller is CoinsToWalletRewardCollectAnimation);

    public void EnableWallet() => view.Object.SetActive(true);

    public void ShowWallet(object caller) => TaskExtensions.RunTask(() => ShowWalletAsync(caller));
    public void HideWallet(object caller) => TaskExtensions.RunTask(() => HideWalletAsync(caller));

    public async Task ShowWalletAsync(object caller)
    {
        var isThere = callers.Count > 0;
        callers.Add(caller);
        UpdatePlace();
        if (isThere) return;
        await Show(nameof(ShowWalletAsync), view.ShowWalletAsync);
    }

    public async Task HideWalletAsync(object caller)
    {
        if (!callers.Remove(caller)) return;
        UpdatePlace();
        if (callers.Count > 0) return;
        ChangePlusIconVisibility(false);
        await Show(nameof(HideWalletAsync), view.HideWalletAsync);
    }

    public void ChangePlusIconVisibility(bool enable) => view.EnablePlusButton(enable);

    public Task SetPriceDisplayed(int amount, PlayOnPriceNotificationDisplayer.ViewType viewType, bool animate, bool incremental)
    {
        view.playOnPriceNotificationDisplayer.SetPrice(amount, viewType);
        return incremental ? Show(nameof(SetPriceDisplayed), view.ShowPriceIncrementAnimationAsync)
            : animate ? Show(nameof(SetPriceDisplayed), view.ShowPriceAnimationAsync)
            : Task.CompletedTask;
    }

    public void CollectCoinsAnimation() => view.CoinCollectAnimation();

    /// <summary>One that comes by in a game leaves the corner to the button there.</summary>
    /// <param name="coming">Is not on the stack yet when it is pushed.</param>
    void UpdatePlace(UIScreenWithoutIntent? coming = null)
    {
        view.IsInShop = callers.Any(static caller => caller is ShopScreen);
        if (callers.Count > 0)
            view.Place(overGame: OnlyComesBy && (coming is GameScreen || navigation.Stack.Any(static screen => screen is GameScreen)));
    }

    async Task Show(string key, Func<Task> show)
    {
        using (new InputLocker(navigation, key)) await show();
    }
}
