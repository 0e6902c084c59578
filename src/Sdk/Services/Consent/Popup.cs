using static Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Corvantis.Popups;

/// <summary>A prompt that asks the player for consent or a permission. <see cref="PopupManager"/> shows it when its time comes.</summary>
public class Popup
{
    /// <summary>By which the settings know it.</summary>
    public virtual string Name => "";

    /// <summary>Whether this start of the app counts.</summary>
    public virtual bool IncrementAppStartCount() => IsConfigured(Name);

    public virtual void LogAppStartIncremented(int count) { }

    /// <summary>Whether a start that does not count takes the count back to 0.</summary>
    public virtual bool ResetAppStartCount() => false;

    public virtual bool ShouldShow(TriggerCondition condition) => CanShowPopup(Name, condition);

    /// <summary>Ends when the player has answered.</summary>
    /// <param name="source">The screen that the player saw before.</param>
    public virtual Task Show(string source) => Task.CompletedTask;
}
