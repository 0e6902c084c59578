using System.Globalization;
using System.Runtime.InteropServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>The text commands that control the server.</summary>
sealed class Commands(LocalServer server, ServerProxy proxy)
{
    /// <summary>The types of rewards that players can use.</summary>
    static readonly string[] rewardTypes = ["coins", "single_tile", "row_clear", "column_clear"];

    readonly Lock running = new();

    /// <summary>Runs a command. Returns false if it is invalid.</summary>
    public bool TryRun(string line)
    {
        lock (running) return TryRunNow(line);
    }

    /// <summary>
    /// Handles a signal to stop the server, by delaying it until the current command has ended. Gives up if the command
    /// hangs, for example because nothing reads its output. No other command can start afterwards.
    /// </summary>
    public void FinishCurrent(PosixSignalContext signal) => running.TryEnter(TimeSpan.FromSeconds(30));

    bool TryRunNow(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (words)
        {
            case ["grant", var type, var quantity]:
                return TryGrant(type, quantity);
            case ["debug", "on" or "off"]:
                server.TreatsAllAsTesters = words[1] == "on";
                return true;
            case ["consent", "on" or "off"]:
                server.AsksForConsent = words[1] == "on";
                return true;
            case ["set", var key, .. var json]:
                return TrySet(key, string.Join(' ', json));
            case ["normal"]:
                proxy.Interceptor = null;
                return true;
            case [.. var faultWords, "at", var path]:
                return TryBreak(faultWords, path);
            default:
                return TryBreak(words, path: null);
        }
    }

    bool TryGrant(string type, string quantity)
    {
        if (!rewardTypes.Contains(type) || !TryNumber(quantity, out var count) || count == 0) return false;

        try
        {
            Console.WriteLine($"Players who will receive it: {server.Grant(type, count)}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.WriteLine($"No player will receive it: {e.Message}");
        }
        return true;
    }

    /// <summary>Overrides a remote setting, or removes the override if there is no value.</summary>
    bool TrySet(string key, string json)
    {
        try
        {
            server.Set(key, json == "" ? null : JToken.Parse(json));
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>Causes a fault in all responses, or only for requests whose path ends with the given one.</summary>
    bool TryBreak(string[] words, string? path)
    {
        var fault = FindFault(words);
        if (fault is null) return false;

        proxy.Interceptor = path is null ? fault : Faults.ForPath(path, fault);
        return true;
    }

    static RequestInterceptor? FindFault(string[] words) => words switch
    {
        ["refuse", var code] when TryNumber(code, out var number) => Faults.Refuse(number),
        ["status", var code] when TryNumber(code, out var number) && number is >= 100 and <= 999 =>
            Faults.Status(number),
        ["slow", var seconds] when TryNumber(seconds, out var number) => Faults.Delay(TimeSpan.FromSeconds(number)),
        ["nonsense"] => Faults.Malformed,
        ["silent"] => Faults.NoResponse,
        _ => null,
    };

    static bool TryNumber(string text, out int number) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}
