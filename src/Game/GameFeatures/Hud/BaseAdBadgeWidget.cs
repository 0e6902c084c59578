namespace Zorvane.Scripts.Game;

/// <summary>A badge that announces an ad. Hidden if the ad config does not list its ID.</summary>
public class BaseAdBadgeWidget : Component
{
    /// <summary>The ID of the badge in the ad config. If it is empty, the config is not checked.</summary>
    public string adBadgeId = "";

    protected override void OnEnabled()
    {
        SDK.RemoteConfig.Updated += UpdateVisibility;
        UpdateVisibility();
    }

    protected override void OnDisabled() => SDK.RemoteConfig.Updated -= UpdateVisibility;

    public virtual void UpdateVisibility() => Object.SetActive(ShouldDisplayAdBadge());

    public virtual bool ShouldDisplayAdBadge() =>
        adBadgeId == "" || ZorvaneAdManager.Instance?.ShouldDisplayAdBadge(adBadgeId) == true;
}

/// <summary>A badge on the game screen indicating that an ad may follow the game.</summary>
public sealed class GameScreenAdBadgeWidget : BaseAdBadgeWidget
{
    public GameScreen gameScreen = null!;

    public override void UpdateVisibility() => TaskExtensions.RunTask(async () =>
    {
        await gameScreen.GameIntentSetTcs.Task;
        if (this.Alive()) base.UpdateVisibility();
    });

    public override bool ShouldDisplayAdBadge() =>
        base.ShouldDisplayAdBadge() && gameScreen.Intent.GetGameEndAdPlacement() != "";
}
