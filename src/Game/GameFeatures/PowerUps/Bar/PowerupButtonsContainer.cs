namespace Zorvane.Scripts.Game;

/// <summary>Holds the buttons of the power-up bar, and knows which of them are available in the current game.</summary>
public sealed class PowerupButtonsContainer : Component
{
    public Dictionary<PowerUpType, PowerUpButtonStates> buttons = [];

    readonly HashSet<PowerUpType> available = [];

    public PowerUpButtonStates GetButton(PowerUpType type) => buttons[type];

    public void SetContainerAsAvailable(PowerUpType type) => available.Add(type);

    public void ToggleAvailableContainers(bool on)
    {
        foreach (var type in available) buttons[type].Object.SetActive(on);
    }

    public void ToggleAll(bool on)
    {
        foreach (var button in buttons.Values) button.Object.SetActive(on);
    }
}
