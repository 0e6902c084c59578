namespace Zorvane.Scripts.Screens;

public enum BonusButtonState { Off = 0, Active = 1, Locked = 2 }

/// <summary>The button that leads to the bonus levels.</summary>
public interface IBonusButtonView
{
    event Action? OnBonusButtonClickCallback;
    void SetState(BonusButtonState state);
}
