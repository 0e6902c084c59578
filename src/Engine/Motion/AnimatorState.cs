namespace Zorvane.Engine;

/// <summary>
/// The current state of an animator. The normalised time is 1 at the end of the clip and keeps increasing after that.
/// </summary>
public readonly record struct AnimatorState(string Name, int Hash, float Length, float NormalizedTime, bool Loop);
