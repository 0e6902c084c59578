using System.Text;
using Corvantis.Network;
using Newtonsoft.Json;

namespace Corvantis.LiveOps;

/// <summary>Posts JSON to the live-ops service. Does not retry failed requests.</summary>
/// <param name="baseUrl">The service's URL, which may include a path. If it is missing, every request fails.</param>
public sealed class EngineHttpClient(string? baseUrl, ILiveOpsLogger logger)
{
    const string Tag = "[QRVLiveOps][Http]";

    readonly string address = baseUrl?.Trim('/') ?? "";

    /// <summary>The paths whose responses currently cannot be parsed. The error has already been logged.</summary>
    readonly HashSet<string> unreadablePaths = [];

    /// <summary>
    /// Posts a request and returns the parsed response. Returns null if there is no response, or if it is an error or
    /// cannot be parsed.
    /// </summary>
    public async Task<T?> PostAsync<T>(string path, LiveOpsRequest content) where T : class
    {
        if (address.Length == 0) return null;

        var name = $"POST \"{address}{path}\"";
        var text = JsonConvert.SerializeObject(content);
        if (logger.Enabled) logger.Log($"{Tag} Request {name}\n{SecretMask.Hide(text)}\n");

        var started = Time.RealExact;
        using var request = new WebRequest("POST", address + path) { Body = Encoding.UTF8.GetBytes(text) };
        request.SetHeader("Content-Type", "application/json");
        await request.Send();

        var isError = request.Result is WebResult.ConnectionError or WebResult.DataError;
        var outcome = $"{name} {request.Code} isDone: {request.IsDone} isError: {isError}";
        if (logger.Enabled)
        {
            var milliseconds = (int)((Time.RealExact - started) * 1000);
            logger.Log($"{Tag} Response {outcome} time: {milliseconds} ms\n{SecretMask.Hide(request.Text)}\n");
        }
        if (isError) logger.Log($"webRequest failed with error code: {request.Code}");
        if (isError || request.Code >= 300) return null;

        try
        {
            var answer = JsonConvert.DeserializeObject<T>(request.Text);
            unreadablePaths.Remove(path);
            return answer;
        }
        catch (Exception e)
        {
            var isNewFault = unreadablePaths.Add(path);
            if (isNewFault)
            {
                logger.LogError($"{Tag} Failed to deserialize response {outcome}\n{SecretMask.Hide(request.Text)}\n");
                Log.Exception(e);
            }
            return null;
        }
    }
}
