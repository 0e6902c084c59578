namespace Corvantis;

/// <summary>The type of haptic feedback to trigger.</summary>
public enum HapticFeedbackType { ImpactLight, ImpactMedium, ImpactHeavy, Success, Warning, Failure }

/// <summary>Triggers haptic feedback. Not supported on desktop systems, so requests are only logged.</summary>
public sealed class HapticFeedback : SingletonLazyCreator<HapticFeedback>
{
    readonly PrefsValue<bool> enabled = new("QRV_HapticFeedback_HapticFeedbackEnabled", true);

    /// <summary>Whether haptic feedback is enabled. Persisted across launches.</summary>
    public bool HapticFeedbackEnabled { get => enabled.Value; set => enabled.Value = value; }

    public void Trigger(HapticFeedbackType type)
    {
        if (HapticFeedbackEnabled) Logger.Log($"[QRVSDK][Haptic] {type}");
    }
}
