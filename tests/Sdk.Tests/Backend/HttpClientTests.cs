/*
 * Checks how the HTTP client builds requests, classifies responses and hides secrets in the log.
 * Send() installs an interceptor that records the request and answers it without a server, then
 * runs frames until the exchange is over. The tests inspect the returned response, the recorded
 * request in sent, or the lines in Logged. HttpStatusCode is what the server answered, whereas
 * StatusCode tells whether that answer could be processed.
 */
using System.Net;
using Corvantis.Network;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class HttpClientTests : ServerTest
{
    /// <summary>
    /// The path in the base address matters: "/new" starts with a slash and must replace "/old/"
    /// instead of being appended to it.
    /// </summary>
    readonly EngineHttpClient client = new() { BaseUri = new("http://game.test:81/old/") };
    HttpRequestMessage? sent;

    /// <param name="answer">The body of the response, or null if the connection breaks off before it.</param>
    ResponseMessage<JObject, GameServerErrorResponse> Send(
        HttpMethod method, string content, int status, string? answer)
    {
        Program.Proxy.Interceptor = (request, _) =>
        {
            // Other requests of the running game can pass through the same interceptor and must
            // not overwrite the recorded one.
            if (request.RequestUri!.Host == "game.test") sent = request;
            HttpContent body = answer is null ? UnreadableBody() : new StringContent(answer);
            return Task.FromResult<HttpResponseMessage?>(new((HttpStatusCode)status) { Content = body });
        };

        var exchange = client.SendAsync<JObject, GameServerErrorResponse>("/new", method, content, signed: false);
        // The exchange advances with the frames. It has to be complete after these ten, because
        // Result would otherwise block the thread that runs them.
        Host.Frames(10);
        return exchange.Result;

        static StreamContent UnreadableBody()
        {
            var closed = new MemoryStream();
            // Reading a disposed stream throws, so the status arrives but the body does not.
            closed.Dispose();
            return new(closed);
        }
    }

    /// <summary>
    /// An empty body counts as an empty object. The timestamp must keep its offset, which would be
    /// at risk if Json.NET parsed it as a date.
    /// </summary>
    [Theory]
    [InlineData("", "{}")]
    [InlineData("""{"at":"2024-05-01T10:00:00+02:00"}""", """{"at":"2024-05-01T10:00:00+02:00"}""")]
    public void A_successful_response_contains_its_data_unchanged(string answer, string data)
    {
        var response = Send(HttpMethod.Post, "{}", 200, answer);
        Assert.Equal("http://game.test:81/new", sent!.RequestUri!.AbsoluteUri);
        Assert.Equal(200, response.HttpStatusCode);
        Assert.Equal(StatusCode.Completed, response.StatusCode);
        Assert.True(response.IsSuccessful);
        Assert.Equal(data, response.Data?.ToString(Formatting.None));
        Assert.Null(response.ErrorData);
    }

    /// <summary>
    /// A 200 without data is no success, and neither is a 201, although its data is still returned.
    /// The body of the 422 becomes error data with code 2000, while the unreadable one of the 503
    /// gives neither.
    /// </summary>
    [Theory]
    [InlineData(200, "null", null, null)]
    [InlineData(201, "{}", "{}", null)]
    [InlineData(422, """{"code":2000,"message":"no"}""", null, 2000L)]
    [InlineData(503, "<html>", null, null)]
    public void Any_other_response_is_returned_as_unsuccessful(int status, string answer, string? data, long? errorCode)
    {
        var response = Send(HttpMethod.Post, "{}", status, answer);
        Assert.Equal(status, response.HttpStatusCode);
        Assert.Equal(StatusCode.Completed, response.StatusCode);
        Assert.False(response.IsSuccessful);
        Assert.Equal(data, response.Data?.ToString(Formatting.None));
        Assert.Equal(errorCode, response.ErrorData?.ErrorCode);
    }

    [Theory]
    [InlineData("<html>")]
    [InlineData(null)]   // the connection breaks off
    public void A_response_with_unreadable_data_is_returned_as_failed(string? answer)
    {
        var response = Send(HttpMethod.Post, "{}", 200, answer);
        Assert.Equal(200, response.HttpStatusCode);
        // With status 200 an unreadable body means Failed, whereas the same text with status 503
        // is Completed.
        Assert.Equal(StatusCode.Failed, response.StatusCode);
        Assert.False(response.IsSuccessful);
        Assert.Null(response.Data);
        Assert.Null(response.ErrorData);
    }

    [Fact]
    public void GET_requests_pass_their_data_in_the_query_string()
    {
        // The members become parameters in their order: the space turns into a plus, the ampersand
        // into %26, the timestamp stays as written, and null becomes an empty value.
        Send(HttpMethod.Get, """{"a":"b c&","n":1.5,"at":"2024-05-01T10:00:00Z","none":null}""", 200, "{}");
        Assert.Equal("?a=b+c%26&n=1.5&at=2024-05-01T10%3A00%3A00Z&none=", sent!.RequestUri!.Query);
        Assert.Null(sent.Content);
    }

    [Fact]
    public void Secrets_in_a_query_string_are_not_logged()
    {
        // The answer is unreadable, so whatever is logged about the failure is covered too.
        Send(HttpMethod.Get, """{"token":"SECRET"}""", 200, "<html>");
        Assert.Equal("?token=SECRET", sent!.RequestUri!.Query);
        Assert.DoesNotContain(Logged, static line => line.Text.Contains("SECRET"));
    }

    /// <summary>
    /// Numbers and null are replaced by a quoted mask as well, and spacing is kept. An escaped
    /// quote does not end a value, and a value that is cut off is masked up to the end.
    /// </summary>
    [Theory]
    [InlineData("""{"install_id":"SECRET","save":"SECRET"}""", """{"install_id":"***","save":"***"}""")]
    [InlineData("""{"intent_jwt":12,"access_token":null}""", """{"intent_jwt":"***","access_token":"***"}""")]
    [InlineData(
        """{"a":1,"token":"SECRET","b":{"receipt" : "SEC\"RET"}}""",
        """{"a":1,"token":"***","b":{"receipt" : "***"}}""")]
    [InlineData("{\"signature\":\"SECRET", "{\"signature\":\"***\"")]   // incomplete
    public void Secrets_are_masked_in_the_log(string json, string masked)
    {
        Assert.Equal(masked, SecretMask.Hide(json));

        Send(HttpMethod.Post, json, 400, json);
        // Searches for "SEC" because a mask that stopped at the escaped quote would leave only
        // part of the secret. The text is sent as request and response, so both must be masked.
        Assert.DoesNotContain(Logged, static line => line.Text.Contains("SEC"));
        Assert.Contains(Logged, line => line.Text.Contains(masked));
    }
}
