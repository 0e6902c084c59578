/*
 * Sends requests to the host in BaseUri and reports the outcome in a ResponseMessage. The generic
 * SendAsync serializes a message and hands the JSON to the string overload, which builds the
 * address, adds a body or query, sends, and lets ReadBody fill Data or ErrorData. The result
 * starts as Failed and becomes Completed only after the body step, so early returns need no status
 * of their own. BaseUri, and the signature key for signed requests, must be set before sending.
 */
using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;
using WebUtility = System.Net.WebUtility;

namespace Corvantis.Network;

/// <summary>Sends JSON over HTTP. Does not retry failed requests; callers must do that themselves.</summary>
public sealed class EngineHttpClient : IHttpClient
{
    const string Tag = "[QRVSDK][Http]";
    /// <summary>
    /// Bodies of responses above this code are not parsed: a 503 ends as Completed with both Data
    /// and ErrorData unset.
    /// </summary>
    const int LastCodeWithBody = 499;

    /// <summary>Serializes enums by name, and does not convert strings that look like dates.</summary>
    static readonly JsonSerializerSettings settings = new()
    {
        Converters = { new StringEnumConverter() },
        DateParseHandling = DateParseHandling.None,
    };
    /// <summary>Ignores null values in responses, so that members keep their defaults.</summary>
    static readonly JsonSerializerSettings responseSettings =
        new(settings) { NullValueHandling = NullValueHandling.Ignore };

    string? signatureKey;

    /// <summary>The server's URL. Only its scheme, host and port are used. All requests fail until it is set.</summary>
    public Uri? BaseUri { get; set; }

    public string SignatureKey
    {
        set
        {
            // Null or empty input is ignored, so a key that was set earlier stays in use.
            if (!string.IsNullOrEmpty(value)) signatureKey = value;
        }
    }

    public Task<ResponseMessage<TSuccessData, TErrorData>> SendAsync<TRequestMessage, TSuccessData, TErrorData>(
        string path, HttpMethod method, TRequestMessage requestMessage) where TRequestMessage : RequestMessage
    {
        string postContent;
        try
        {
            postContent = JsonConvert.SerializeObject(requestMessage, settings);
        }
        catch (Exception e)
        {
            Log.Error($"{Tag} Failed to serialize request");
            Log.Exception(e);
            // Nothing has been sent at this point, so the caller gets the defaults: Failed and
            // HTTP status code 0.
            return Task.FromResult(new ResponseMessage<TSuccessData, TErrorData>());
        }
        return SendAsync<TSuccessData, TErrorData>(path, method, postContent, requestMessage.Signed);
    }

    public async Task<ResponseMessage<TSuccessData, TErrorData>> SendAsync<TSuccessData, TErrorData>(
        string path, HttpMethod method, string postContent, bool signed)
    {
        // Created before sending because its RequestStartTime is taken on construction and serves
        // as the start of the logged duration.
        var response = new ResponseMessage<TSuccessData, TErrorData>();
        if (BaseUri is null) return response;

        var isDebug = SDK.Settings.DebugLogsEnabled;
        // GET carries its content in the query, so the JSON members are turned into URL fields
        // here.
        var query = method == HttpMethod.Get ? QueryOf(postContent) : "";
        var address = new UriBuilder(BaseUri.Scheme, BaseUri.Host, BaseUri.Port, path) { Query = query }.Uri;
        var loggedAddress = address.GetLeftPart(UriPartial.Path);   // without the query, which may contain secrets
        var name = $"{method} \"{loggedAddress}\"";
        if (isDebug) Log.Info($"{Tag} Request {name}\n{SecretMask.Hide(postContent)}\n");

        using var request = new WebRequest(method.Method, address.AbsoluteUri);
        // Only POST and PUT get a body, and the signature is added along with it, so the signed
        // flag has no effect on other methods.
        if (method == HttpMethod.Post || method == HttpMethod.Put) SetBody(request, postContent, signed);
        await request.Send();
        // Stored before any check below can return, so callers see the code even when the status
        // stays Failed.
        response.HttpStatusCode = (int)request.Code;

        var outcome = $"{request.Code} isDone: {request.IsDone} result: {request.Result}";
        if (isDebug)
        {
            var time = (long)(Time.Utc - response.RequestStartTime).TotalMilliseconds;
            Log.Info($"{Tag} Response {name} {outcome} time: {time} ms\n{SecretMask.Hide(request.Text)}\n");
        }

        // HTTP error codes are not handled here; they continue to ReadBody so that a 4xx body can
        // be read.
        if (request.Result is WebResult.ConnectionError or WebResult.DataError)
        {
            if (isDebug) Log.Info($"{Tag} webRequest failed with error code: {request.Code}");
            return response;
        }

        try
        {
            if (request.Code <= LastCodeWithBody) await ReadBody(request, response);
            // Also reached for HTTP errors, which is why IsAccepted checks for code 200 too. If
            // parsing throws, this line is skipped and the status stays Failed.
            response.StatusCode = StatusCode.Completed;
        }
        catch (Exception e)
        {
            Log.Error($"{Tag} Failed to deserialize response {name} {outcome}\n{SecretMask.Hide(request.Text)}\n");
            Log.Exception(new ServerResponseDeserializationException(path, e));
        }
        return response;
    }

    /// <summary>
    /// Deserializes the response body. Large responses can take a long time, so this is done in a frame of its own.
    /// </summary>
    static async Task ReadBody<TSuccessData, TErrorData>(
        WebRequest request, ResponseMessage<TSuccessData, TErrorData> response)
    {
        await Time.NextFrame();

        // An empty body is read as an empty object, so a class type gets an instance with its
        // defaults instead of null.
        var text = string.IsNullOrWhiteSpace(request.Text) ? "{}" : request.Text;
        // Code 200 fills Data and code 404 fills ErrorData; the other one keeps its default.
        if (request.Code < 400) response.Data = JsonConvert.DeserializeObject<TSuccessData>(text, responseSettings);
        else response.ErrorData = JsonConvert.DeserializeObject<TErrorData>(text, responseSettings);

        await Time.NextFrame();
    }

    void SetBody(WebRequest request, string postContent, bool signed)
    {
        request.Body = Encoding.UTF8.GetBytes(postContent);
        request.SetHeader("Content-Type", "application/json");
        if (!signed) return;

        // Computed over the exact bytes that are sent, so the body must not change after this.
        // Without a key the result is null and no header is set.
        var signature = Signature.Compute(signatureKey, request.Body);
        if (signature is not null) request.SetHeader("Signature", signature);
    }

    /// <summary>
    /// Turns a JSON object into a query string: {"id":5,"name":"a b","token":null} becomes
    /// id=5&amp;name=a+b&amp;token=. The content must be an object, since its properties are
    /// listed.
    /// </summary>
    static string QueryOf(string content)
    {
        var members = JsonConvert.DeserializeObject<JObject>(content, settings);
        var fields = members!.Properties().Select(static member =>
            $"{WebUtility.UrlEncode(member.Name)}={WebUtility.UrlEncode(TextOf(member.Value))}");
        return string.Join('&', fields);
    }

    /// <summary>
    /// Scalars use the invariant culture, so 1.5 keeps its point under any system language. Nested
    /// objects and arrays are written as JSON text.
    /// </summary>
    static string TextOf(JToken value) =>
        value is JValue scalar ? scalar.ToString(CultureInfo.InvariantCulture) : value.ToString();
}
