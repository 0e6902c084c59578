namespace Zorvane.Engine;

/// <summary>Where an animator stands. The normalised time is 1 at the clip's end and goes on rising.</summary>
public readonly record struct AnimatorState(string Name, int Hash, float Length, float NormalizedTime, bool Loop);
