namespace Corvantis;

/// <summary>How a pulse feels in the hand.</summary>
public enum HapticFeedbackType { ImpactLight, ImpactMedium, ImpactHeavy, Success, Warning, Failure }

/// <summary>Lets the device tremble. A desktop cannot; there the log tells the pulses.</summary>
public sealed class HapticFeedback : SingletonLazyCreator<HapticFeedback>
{
    readonly PrefsValue<bool> enabled = new("QRV_HapticFeedback_HapticFeedbackEnabled", true);

    /// <summary>Kept for the next start.</summary>
    public bool HapticFeedbackEnabled { get => enabled.Value; set => enabled.Value = value; }

    public void Trigger(HapticFeedbackType type)
    {
        if (HapticFeedbackEnabled) Logger.Log($"[QRVSDK][Haptic] {type}");
    }
}
