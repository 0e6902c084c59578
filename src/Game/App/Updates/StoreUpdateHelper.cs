using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>Runs in-app updates and logs their outcome to analytics.</summary>
public static class StoreUpdateHelper
{
    public enum StoreUpdateResponse { NoError, CantShowPopup }

    const string Screen = "Android_Update_Popup";

    static bool isWaitingForInfo;

    static StoreUpdateHelper() => Statics.OnReset(static () =>
    {
        Client = new NoStoreUpdates();
        isWaitingForInfo = false;
    });

    public static IStoreUpdateClient Client { get; set; } = new NoStoreUpdates();

    /// <summary>
    /// Checks for an update and starts it if there is one. Completes as soon as the check is done, before the store's
    /// screens appear. Returns <see cref="StoreUpdateResponse.CantShowPopup"/> if none was found or another check is
    /// still running.
    /// </summary>
    public static async Task<StoreUpdateResponse> ShowUpdatePopupFlow(StoreUpdateKind kind)
    {
        Log($"ShowUpdatePopupFlow {kind}");
        if (isWaitingForInfo)
        {
            ZorvaneLogger.LogError(
                $"ShowUpdatePopupFlow {kind} already in progress, skipping.", ZorvaneLogger.Context.AppUpdate);
            return StoreUpdateResponse.CantShowPopup;
        }

        var info = await RequestInfo(kind);
        if (info.Availability == StoreUpdateAvailability.Available) TaskExtensions.RunTask(() => Update(info, kind));

        var hasUpdate = info.Availability is StoreUpdateAvailability.Available or StoreUpdateAvailability.InProgress;
        var response = hasUpdate ? StoreUpdateResponse.NoError : StoreUpdateResponse.CantShowPopup;
        Log($"FinishUpdateFlow: {response}");
        return response;
    }

    static async Task<StoreUpdateInfo> RequestInfo(StoreUpdateKind kind)
    {
        isWaitingForInfo = true;
        try
        {
            var request = Client.RequestInfo();
            await Task.WhenAny(request);   // unlike awaiting the request itself, this does not throw if it has failed
            var options = JsonConvert.SerializeObject(new { kind = $"{kind}" });
            var action = JsonConvert.SerializeObject(new { status = $"{request.Status}" });
            Log($"ShowUpdatePopup, appUpdateOptions: {options}, showPopupAction: {action}");

            var info = await request;
            Log($"ShowUpdatePopup, appUpdateInfoResult: {JsonConvert.SerializeObject(info)}");
            return info;
        }
        catch (Exception e)
        {
            ZorvaneLogger.LogError(
                $"Failed to check the store for updates: {e.Message}", ZorvaneLogger.Context.AppUpdate);
            return new(StoreUpdateAvailability.Unknown);
        }
        finally { isWaitingForInfo = false; }
    }

    static async Task Update(StoreUpdateInfo info, StoreUpdateKind kind)
    {
        // Let the caller register a planned pause before the store's screens appear.
        await Time.NextFrame();

        var priority = kind == StoreUpdateKind.Immediate ? "high_priority" : "medium_priority";
        var payload = new Dictionary<string, object?> { ["type"] = priority };
        SDK.Analytics.LogScreenShown(new() { ScreenName = Screen, PayloadObject = payload });

        var result = await Client.StartUpdate(info, kind);
        Log($"Update request done, startUpdateRequest: {JsonConvert.SerializeObject(result)}, "
            + $"appUpdateInfoResult: {JsonConvert.SerializeObject(info)}");

        var hasSucceeded = result.Error is null;
        if (hasSucceeded && kind == StoreUpdateKind.Flexible) Client.CompleteUpdate();

        var element = hasSucceeded ? "store" : "close";
        ZorvaneAnalytics.Instance.LogScreenInteraction(element, Screen, ZorvaneAnalytics.GameTypeNone, payload);
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.AppUpdate);
}
