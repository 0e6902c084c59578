namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>Waits that look at the game once a frame.</summary>
public static class TaskUtils
{
    /// <summary>True as soon as the condition holds, false when it does not within this much game time.</summary>
    public static async Task<bool> WaitUntil(Func<bool> condition, float timeoutInSeconds)
    {
        var remaining = timeoutInSeconds;
        while (!condition())
        {
            if (remaining <= 0) return false;
            remaining -= Time.Delta;
            await Time.NextFrame();
        }
        return true;
    }
}
