using System.Text.RegularExpressions;

namespace Corvantis.Network;

/// <summary>Takes tokens, receipts, signatures and ids that speak for an install out of JSON text for the log, also when it is torn or no JSON at all.</summary>
public static partial class SecretMask
{
    public static string Hide(string json) => Secret().Replace(json, "$1\"***\"");

    [GeneratedRegex("""("(?:token|access_token|receipt|intent_jwt|signature|install_id|save)"\s*:\s*)(?:"(?:[^"\\]|\\.)*"?|[^\s",\]}]+)""",
        RegexOptions.Singleline | RegexOptions.CultureInvariant)]
    private static partial Regex Secret();
}
