namespace Zorvane.Scripts.Game;

/// <summary>A power-up that works on the figures of the bank.</summary>
public abstract class BasePowerUpView : Component
{
    public abstract RewardType PowerUpType { get; }

    /// <summary>True when it takes part in this game. Called again whenever that may have changed.</summary>
    public abstract bool Init(GameControllerVexo gameController);
}

/// <summary>Lets the power-ups of the bank decide whether they take part in a game.</summary>
public sealed partial class GamePowerUpViewsHolder : Component
{
    public List<BasePowerUpView> powerUpViews = [];

    /// <summary>The game has at least one of them.</summary>
    public bool IsEnabled { get; set; }

    /// <summary>For templates: takes in the views that lie below and that it does not hold yet.</summary>
    public void SetupReference() => powerUpViews.AddRange(GetAllInChildren<BasePowerUpView>(inactive: true).Except(powerUpViews));

    public void InitLayout(GameControllerVexo gameController)
    {
        IsEnabled = false;
        foreach (var view in powerUpViews) IsEnabled |= view.Init(gameController);
        Object.SetActive(IsEnabled);
    }
}
