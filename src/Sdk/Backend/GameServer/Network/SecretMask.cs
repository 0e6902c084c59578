using System.Text.RegularExpressions;

namespace Corvantis.Network;

/// <summary>
/// Masks tokens, receipts, signatures, install ids and saves in JSON before it is logged, even if the JSON is
/// truncated.
/// </summary>
public static partial class SecretMask
{
    public static string Hide(string json) => Secret().Replace(json, "$1\"***\"");

    [GeneratedRegex("""("(?:token|access_token|receipt|intent_jwt|signature|install_id|save)"\s*:\s*)(?:"(?:[^"\\]|\\.)*"?|[^\s",\]}]+)""",
        RegexOptions.Singleline | RegexOptions.CultureInvariant)]
    private static partial Regex Secret();
}
