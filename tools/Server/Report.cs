/*
 * Turns each request and response into one console line by parsing the body as JSON, replacing
 * secret values and printing it without indentation.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Prints requests and responses, one per line, with secrets masked.</summary>
static class Report
{
    const int MaxAnswerLength = 400;

    static readonly HashSet<string> secrets = ["token", "access_token", "receipt", "intent_jwt", "signature", "save"];

    public static void Request(int number, string path, string body) =>
        Console.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {number,4} < {path} {Mask(body)}");

    public static void Answer(int number, int status, string body)
    {
        // Masking comes before the cut, because a truncated object would no longer parse.
        var answer = Mask(body);
        if (answer.Length > MaxAnswerLength) answer = answer[..MaxAnswerLength] + "…";
        Console.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {number,4} > {status} {answer}");
    }

    static string Mask(string body)
    {
        JToken document;
        try
        {
            using var reader = new JsonTextReader(new StringReader(body));
            // Otherwise, strings that look like dates would be converted and printed in another
            // form.
            reader.DateParseHandling = DateParseHandling.None;
            document = JToken.Load(reader);
        }
        catch (JsonException)
        {
            // Without JSON there are no names to mask by, so "hello" is shown as "(5 characters)".
            return body == "" ? "" : $"({body.Length} characters)";
        }

        if (document is JContainer container) MaskSecrets(container);
        return document.ToString(Formatting.None);
    }

    static void MaskSecrets(JContainer container)
    {
        var members = container.Descendants().OfType<JProperty>().Where(static m => secrets.Contains(m.Name));
        // The copy is needed because replacing a value changes the tree being enumerated.
        foreach (var member in members.ToArray())
        {
            // Empty strings and nulls stay, so the log shows that no value was sent.
            if (member.Value is JValue { Value: string { Length: > 0 } }) member.Value = "***";
        }
    }
}
