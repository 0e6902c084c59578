namespace Zorvane.Scripts.Screens;

/// <param name="RateUsTrigger">The trigger that opened the screen.</param>
public sealed record RateUsScreenIntent(RateUsTriggerConfig.RateUsTrigger RateUsTrigger);
