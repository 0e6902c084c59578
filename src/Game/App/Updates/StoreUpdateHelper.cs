using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>Runs in-app updates and logs their outcome to analytics.</summary>
public static class StoreUpdateHelper
{
    public enum StoreUpdateResponse { NoError, CantShowPopup }

    const string Screen = "Android_Update_Popup";

    static bool isWaitingForInfo;

    static StoreUpdateHelper() => Statics.OnReset(static () => (Client, isWaitingForInfo) = (new NoStoreUpdates(), false));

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
            ZorvaneLogger.LogError($"ShowUpdatePopupFlow {kind} already in progress, skipping.", ZorvaneLogger.Context.AppUpdate);
            return StoreUpdateResponse.CantShowPopup;
        }
        var info = await RequestInfo(kind);
        if (info.Availability == StoreUpdateAvailability.Available) TaskExtensions.RunTask(() => Update(info, kind));
        var response = info.Availability is StoreUpdateAvailability.Available or StoreUpdateAvailability.InProgress
            ? StoreUpdateResponse.NoError
            : StoreUpdateResponse.CantShowPopup;
        Log($"FinishUpdateFlow: {response}");
        return response;
    }

    static async Task<StoreUpdateInfo> RequestInfo(StoreUpdateKind kind)
    {
        isWaitingForInfo = true;
        try
        {
            var request = Client.RequestInfo();
            await Task.WhenAny(request);
            Log($"ShowUpdatePopup, appUpdateOptions: {JsonConvert.SerializeObject(new { kind = $"{kind}" })}, "
                + $"showPopupAction: {JsonConvert.SerializeObject(new { status = $"{request.Status}" })}");
            var info = await request;
            Log($"ShowUpdatePopup, appUpdateInfoResult: {JsonConvert.SerializeObject(info)}");
            return info;
        }
        catch (Exception e)
        {
            ZorvaneLogger.LogError($"Failed to check the store for updates: {e.Message}", ZorvaneLogger.Context.AppUpdate);
            return new(StoreUpdateAvailability.Unknown);
        }
        finally { isWaitingForInfo = false; }
    }

    static async Task Update(StoreUpdateInfo info, StoreUpdateKind kind)
    {
        // Let the caller register a planned pause before the store's screens appear.
        await Time.NextFrame();
        var payload = new Dictionary<string, object?>
        {
            ["type"] = kind == StoreUpdateKind.Immediate ? "high_priority" : "medium_priority",
        };
        SDK.Analytics.LogScreenShown(new() { ScreenName = Screen, PayloadObject = payload });
        var result = await Client.StartUpdate(info, kind);
        Log($"Update request done, startUpdateRequest: {JsonConvert.SerializeObject(result)}, "
            + $"appUpdateInfoResult: {JsonConvert.SerializeObject(info)}");
        if (kind == StoreUpdateKind.Flexible && result.Error is null) Client.CompleteUpdate();
        ZorvaneAnalytics.Instance.LogScreenInteraction(
            result.Error is null ? "store" : "close", Screen, ZorvaneAnalytics.GameTypeNone, payload);
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.AppUpdate);
}
