using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>The text commands that control the server.</summary>
sealed class Commands(LocalServer server, ServerProxy proxy)
{
    /// <summary>Runs a command. Returns false if it is invalid.</summary>
    public bool TryRun(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is ["grant", var type, var quantity])
        {
            if (!TryNumber(quantity, out var count)) return false;
            Console.WriteLine($"Players who received it: {server.Grant(type, count)}");
            return true;
        }
        if (words is ["debug", "on" or "off"])
        {
            server.TreatsAllAsTesters = words[1] == "on";
            return true;
        }
        if (words is ["consent", "on" or "off"])
        {
            server.AsksForConsent = words[1] == "on";
            return true;
        }
        if (words is ["set", var key, .. var value])
        {
            try { server.Set(key, value.Length == 0 ? null : JToken.Parse(string.Join(' ', value))); }
            catch (JsonException) { return false; }
            return true;
        }
        if (words is ["normal"])
        {
            proxy.Interceptor = null;
            return true;
        }
        var (faultWords, path) = words is [.. var before, "at", var at] ? (before, at) : (words, "");
        if (FindFault(faultWords) is not { } fault) return false;
        proxy.Interceptor = path == "" ? fault : Faults.ForPath(path, fault);
        return true;
    }

    static RequestInterceptor? FindFault(string[] words) => words switch
    {
        ["refuse", var code] when TryNumber(code, out var number) => Faults.Refuse(number),
        ["status", var code] when TryNumber(code, out var number) && number is >= 100 and <= 999 => Faults.Status(number),
        ["slow", var seconds] when TryNumber(seconds, out var number) => Faults.Delay(TimeSpan.FromSeconds(number)),
        ["nonsense"] => Faults.Malformed,
        ["silent"] => Faults.NoResponse,
        _ => null,
    };

    static bool TryNumber(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}
