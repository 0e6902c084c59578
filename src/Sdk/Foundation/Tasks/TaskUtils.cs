namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>Waits for conditions, which are checked once per frame.</summary>
public static class TaskUtils
{
    /// <summary>
    /// Returns true as soon as the condition holds, or false after the timeout, which is measured in game time.
    /// </summary>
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
