using System.Text.RegularExpressions;

namespace Corvantis.Network;

/// <summary>
/// Masks tokens, receipts, signatures, install ids and saves in JSON before it is logged, even if the JSON is
/// truncated.
/// </summary>
public static partial class SecretMask
{
    const string Names = "token|access_token|receipt|intent_jwt|signature|install_id|save";
    /// <summary>A string, which may lack its closing quote, or any other value.</summary>
    const string Value = """(?:"(?:[^"\\]|\\.)*"?|[^\s",\]}]+)""";

    public static string Hide(string json) => Secret().Replace(json, "$1\"***\"");

    [GeneratedRegex($"""("(?:{Names})"\s*:\s*){Value}""", RegexOptions.Singleline | RegexOptions.CultureInvariant)]
    private static partial Regex Secret();
}
