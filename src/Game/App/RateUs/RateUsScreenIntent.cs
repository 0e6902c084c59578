namespace Zorvane.Scripts.Screens;

/// <param name="RateUsTrigger">What made it the moment to ask.</param>
public sealed record RateUsScreenIntent(RateUsTriggerConfig.RateUsTrigger RateUsTrigger);
