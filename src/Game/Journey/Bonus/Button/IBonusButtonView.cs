namespace Zorvane.Scripts.Screens;

public enum BonusButtonState { Off = 0, Active = 1, Locked = 2 }

/// <summary>The view of the bonus levels button.</summary>
public interface IBonusButtonView
{
    event Action? OnBonusButtonClickCallback;
    void SetState(BonusButtonState state);
}
