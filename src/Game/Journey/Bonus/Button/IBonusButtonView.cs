namespace Zorvane.Scripts.Screens;

public enum BonusButtonState { Off = 0, Active = 1, Locked = 2 }

/// <summary>The way to the bonus levels, as the player sees it.</summary>
public interface IBonusButtonView
{
    event Action? OnBonusButtonClickCallback;
    void SetState(BonusButtonState state);
}
