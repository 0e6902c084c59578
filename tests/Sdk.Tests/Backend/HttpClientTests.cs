using System.Net;
using Corvantis.Network;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class HttpClientTests : ServerTest
{
    readonly EngineHttpClient client = new() { BaseUri = new("http://game.test:81/old/") };
    HttpRequestMessage? sent;

    ResponseMessage<JObject, GameServerErrorResponse> Send(HttpMethod method, string content, int status, string answer)
    {
        Program.Proxy.Interceptor = (request, _) =>
        {
            if (request.RequestUri!.Host == "game.test") sent = request;
            var response = new HttpResponseMessage((HttpStatusCode)status) { Content = new StringContent(answer) };
            return Task.FromResult<HttpResponseMessage?>(response);
        };

        var exchange = client.SendAsync<JObject, GameServerErrorResponse>("/new", method, content, signed: false);
        Host.Frames(10);
        return exchange.Result;
    }

    [Theory]
    [InlineData(200, "", StatusCode.Completed, "{}", null, true)]
    [InlineData(200, """{"at":"2024-05-01T10:00:00+02:00"}""",
        StatusCode.Completed, """{"at":"2024-05-01T10:00:00+02:00"}""", null, true)]
    [InlineData(200, "null", StatusCode.Completed, null, null, false)]
    [InlineData(201, "{}", StatusCode.Completed, "{}", null, false)]
    [InlineData(422, """{"code":2000,"message":"no"}""", StatusCode.Completed, null, 2000L, false)]
    [InlineData(503, "<html>", StatusCode.Completed, null, null, false)]
    [InlineData(200, "<html>", StatusCode.Failed, null, null, false)]
    public void Every_response_is_returned_as_a_result_instead_of_thrown(
        int status, string answer, StatusCode outcome, string? data, long? error, bool isSuccessful)
    {
        var response = Send(HttpMethod.Post, "{}", status, answer);
        Assert.Equal(status, response.HttpStatusCode);
        Assert.Equal(outcome, response.StatusCode);
        Assert.Equal(isSuccessful, response.IsSuccessful);
        Assert.Equal(data, response.Data?.ToString(Formatting.None));
        Assert.Equal(error, response.ErrorData?.ErrorCode);
        Assert.Equal("http://game.test:81/new", sent!.RequestUri!.AbsoluteUri);
    }

    [Fact]
    public void GET_requests_pass_their_data_in_the_query_string()
    {
        Send(HttpMethod.Get, """{"a":"b c&","n":1.5,"at":"2024-05-01T10:00:00Z","none":null}""", 200, "{}");
        Assert.Equal("?a=b+c%26&n=1.5&at=2024-05-01T10%3A00%3A00Z&none=", sent!.RequestUri!.Query);
        Assert.Null(sent.Content);

        Send(HttpMethod.Get, """{"token":"SECRET"}""", 200, "<html>");
        Assert.Equal("?token=SECRET", sent.RequestUri.Query);
        Assert.DoesNotContain(Logged, static line => line.Text.Contains("SECRET"));
    }

    [Theory]
    [InlineData("""{"a":1,"token":"SECRET","b":{"receipt" : "SEC\"RET"}}""",
        """{"a":1,"token":"***","b":{"receipt" : "***"}}""")]
    [InlineData("""{"signature":"SECRET""", """{"signature":"***" """)]
    [InlineData("""{"install_id":"SECRET","save":"SECRET"}""", """{"install_id":"***","save":"***"}""")]
    [InlineData("""{"intent_jwt":12,"access_token":null}""", """{"intent_jwt":"***","access_token":"***"}""")]
    public void Secrets_are_masked_in_the_log(string json, string expected)
    {
        Assert.Equal(expected.TrimEnd(), SecretMask.Hide(json));

        Send(HttpMethod.Post, json, 400, json);
        Assert.DoesNotContain(Logged, static line => line.Text.Contains("SEC"));
        Assert.Contains(Logged, line => line.Text.Contains(expected.TrimEnd()));
    }
}
