namespace Zorvane.Scripts.Game;

/// <summary>The coins of the player in a corner above all screens. Its animations end by themselves, whatever interrupts them.</summary>
public sealed partial class WalletView : Component
{
    public ClipPlayer player = null!;
    public CanvasGroup canvasGroup = null!;
    public ParticleSystem coinParticles = null!;
    public PlayOnPriceNotificationDisplayer priceDisplayer = null!;
    /// <summary>Opens the shop.</summary>
    public SceneObject plusButton = null!;
    /// <summary>The picture that coins fly to.</summary>
    public SceneObject coin = null!;

    ZorvaneShopManager shop = null!;

    [Inject]
    void Construct(ZorvaneShopManager shop) => this.shop = shop;

    public Task ShowWalletAsync()
    {
        Object.SetActive(true);
        return Play(opening);
    }

    public Task HideWalletAsync() => Play(closing);

    public Task ShowPriceAnimationAsync() => Play(priceChange);

    public void CoinCollectAnimation()
    {
        player.PlayAnimationClip(collecting);
        coinParticles.Play();
        Sounds.Landing.Play();
    }

    public void EnablePlusButton(bool enable) => plusButton.SetActive(enable);

    public void OpenShop()
    {
        if (plusButton.ActiveSelf) shop.OpenShopPopup(SDK.Analytics.LastShownScreenName, gameType: ZorvaneAnalytics.TryGetLoggingGameMode());
    }

    async Task Play(Clip clip)
    {
        player.PlayAnimationClip(clip);
        await Time.Seconds(clip.Length);
    }
}
