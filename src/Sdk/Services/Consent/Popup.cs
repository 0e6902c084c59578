using static Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Corvantis.Popups;

/// <summary>A prompt for consent or a permission. <see cref="PopupManager"/> decides when it is shown.</summary>
public class Popup
{
    /// <summary>Identifies the prompt in remote config.</summary>
    public virtual string Name => "";

    /// <summary>
    /// Returns whether this launch counts towards the number of launches after which the prompt appears.
    /// </summary>
    public virtual bool IncrementAppStartCount() => IsConfigured(Name);

    public virtual void LogAppStartIncremented(int count) { }

    /// <summary>Returns whether the number of counted launches is reset to 0 by a launch that does not count.</summary>
    public virtual bool ResetAppStartCount() => false;

    public virtual bool ShouldShow(TriggerCondition condition) => CanShowPopup(Name, condition);

    /// <summary>Shows the prompt and completes when the player has answered.</summary>
    /// <param name="source">The name of the screen that was shown before.</param>
    public virtual Task Show(string source) => Task.CompletedTask;
}
