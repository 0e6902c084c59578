namespace Zorvane.Scripts.Game;

/// <summary>A power-up that acts on the figures in the bank.</summary>
public abstract class BasePowerUpView : Component
{
    public abstract RewardType PowerUpType { get; }

    /// <summary>
    /// Sets up the view. Returns whether the game has this power-up. Called again whenever that may have changed.
    /// </summary>
    public abstract bool Init(GameControllerVexo gameController);
}

/// <summary>Shows the power-ups for the bank, if the game has any.</summary>
public sealed partial class GamePowerUpViewsHolder : Component
{
    public List<BasePowerUpView> powerUpViews = [];

    /// <summary>Whether the game has at least one of these power-ups.</summary>
    public bool IsEnabled { get; set; }

    /// <summary>Adds all views in this object's tree that are not in the list yet.</summary>
    public void SetupReference()
    {
        var allViews = GetAllInChildren<BasePowerUpView>(withInactive: true);
        powerUpViews.AddRange(allViews.Except(powerUpViews));
    }

    public void InitLayout(GameControllerVexo gameController)
    {
        IsEnabled = false;
        foreach (var view in powerUpViews) IsEnabled |= view.Init(gameController);
        Object.SetActive(IsEnabled);
    }
}
