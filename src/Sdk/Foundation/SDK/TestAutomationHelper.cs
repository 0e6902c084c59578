/*
 * Lets a test driver change SDK debug settings and release code that waits for it; signal and wait
 * share one task source, so a signal that comes first still completes a later wait.
 */
using System.Diagnostics;

namespace Corvantis;

/// <summary>Functions for UI tests with an external test driver. The application itself never uses them.</summary>
public static class TestAutomationHelper
{
    static TaskCompletionSource<bool> ready = new();

    static TestAutomationHelper() => Statics.OnReset(static () => ready = new());

    /// <summary>
    /// TrySetResult ignores repeated calls, where SetResult would throw on the second.
    /// </summary>
    public static void TestDriverReady() => ready.TrySetResult(true);

    public static async Task WaitForTestDriver()
    {
        var waited = Stopwatch.StartNew();
        await ready.Task;
        Log.Info($"[QRVSDK] Waited {waited.ElapsedMilliseconds} ms for the test driver");
    }

    public static void EnableDebugLogs() => SDK.Settings.DebugLogsEnabled = true;
    public static void EnableAdsDebugLogs() => SDK.Ads.DebugLogsEnabled = true;
    public static void SetRemoteConfigOverrides(string json) => SDK.RemoteConfig.SetLocalOverrides(json);
}
