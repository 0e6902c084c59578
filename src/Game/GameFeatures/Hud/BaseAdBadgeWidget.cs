namespace Zorvane.Scripts.Game;

/// <summary>Marks what leads to an advert, if the settings of the adverts name the mark.</summary>
public class BaseAdBadgeWidget : Component
{
    /// <summary>The mark's name there. One without a name is always shown.</summary>
    public string adBadgeId = "";

    protected override void OnEnabled()
    {
        SDK.RemoteConfig.Updated += UpdateVisibility;
        UpdateVisibility();
    }

    protected override void OnDisabled() => SDK.RemoteConfig.Updated -= UpdateVisibility;

    public virtual void UpdateVisibility() => Object.SetActive(ShouldDisplayAdBadge());

    public virtual bool ShouldDisplayAdBadge() => adBadgeId == "" || ZorvaneAdManager.Instance?.ShouldDisplayAdBadge(adBadgeId) == true;
}

/// <summary>Tells on the game screen that an advert follows the game.</summary>
public sealed class GameScreenAdBadgeWidget : BaseAdBadgeWidget
{
    public GameScreen gameScreen = null!;

    public override void UpdateVisibility() => TaskExtensions.RunTask(async () =>
    {
        await gameScreen.GameIntentSetTcs.Task;
        if (this.Alive()) base.UpdateVisibility();
    });

    public override bool ShouldDisplayAdBadge() => base.ShouldDisplayAdBadge() && gameScreen.Intent.GetGameEndAdPlacement() != "";
}
