/*
 * Holds a finished response as status, bytes and content type, which LocalServer copies into an
 * HTTP message. The factory methods cover the usual outcomes, and the JSON ones all go through Of.
 */
using System.Net;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>An HTTP response.</summary>
readonly record struct Reply(HttpStatusCode Status, byte[] Body, string Type)
{
    /// <summary>
    /// An empty JSON object, so the client can still parse the body.
    /// </summary>
    public static Reply Empty => Json([]);
    public static Reply Unknown => new(HttpStatusCode.NotFound, [], "text/plain");

    public static Reply Unauthorized => Json(new() { ["message"] = "Unknown token" }, HttpStatusCode.Unauthorized);

    public static Reply Json(JObject body, HttpStatusCode status = HttpStatusCode.OK) => Of(body, status);
    public static Reply List(JArray body) => Of(body, HttpStatusCode.OK);

    public static Reply File(byte[] content) => new(HttpStatusCode.OK, content, "application/octet-stream");

    /// <summary>Refuses a request with an error code and a reason.</summary>
    public static Reply Refusal(int code, string message) =>
        Json(new() { ["code"] = code, ["message"] = message }, HttpStatusCode.UnprocessableEntity);

    /// <summary>
    /// The code repeats the HTTP status, such as 400, whereas Refusal sends the API's own codes
    /// with status 422.
    /// </summary>
    public static Reply Failure(HttpStatusCode status, Exception reason) =>
        Json(new() { ["code"] = (int)status, ["message"] = reason.Message }, status);

    /// <summary>
    /// Serializes at once, because the body may contain live account data that can change after
    /// LocalServer releases its lock.
    /// </summary>
    static Reply Of(JToken body, HttpStatusCode status) =>
        new(status, Encoding.UTF8.GetBytes(body.ToString(Formatting.None)), "application/json");
}
