using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Tells an exchange in a few lines, without its secrets.</summary>
static class Report
{
    const int LongestAnswer = 400;

    static readonly HashSet<string> secrets = ["token", "access_token", "receipt", "intent_jwt", "signature", "save"];

    public static string Of(Exchange exchange)
    {
        var answer = Mask(exchange.Answer);
        return $"""
            {DateTime.Now:HH:mm:ss.fff} {exchange.Path}
              < {Mask(exchange.Body)}
              > {(int)exchange.Status} {(answer.Length > LongestAnswer ? answer[..LongestAnswer] + "…" : answer)}
            """;
    }

    static string Mask(string body)
    {
        JToken document;
        try
        {
            using var reader = new JsonTextReader(new StringReader(body)) { DateParseHandling = DateParseHandling.None };
            document = JToken.Load(reader);
        }
        catch (JsonException)
        {
            return $"({body.Length} characters)";
        }
        foreach (var member in (document as JContainer)?.DescendantsAndSelf().OfType<JProperty>().Where(static m => secrets.Contains(m.Name)).ToArray() ?? [])
            if (member.Value is JValue { Value: string { Length: > 0 } }) member.Value = "***";
        return document.ToString(Formatting.None);
    }
}
