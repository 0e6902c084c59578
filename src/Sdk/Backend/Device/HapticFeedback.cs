namespace Corvantis;

/// <summary>The kind of vibration.</summary>
public enum HapticFeedbackType { ImpactLight, ImpactMedium, ImpactHeavy, Success, Warning, Failure }

/// <summary>Triggers haptic feedback. Desktop systems have none, so it is only logged.</summary>
public sealed class HapticFeedback : SingletonLazyCreator<HapticFeedback>
{
    readonly PrefsValue<bool> enabled = new("QRV_HapticFeedback_HapticFeedbackEnabled", true);

    /// <summary>Persisted across launches.</summary>
    public bool HapticFeedbackEnabled { get => enabled.Value; set => enabled.Value = value; }

    public void Trigger(HapticFeedbackType type)
    {
        if (HapticFeedbackEnabled) Logger.Log($"[QRVSDK][Haptic] {type}");
    }
}
