using System.Text.RegularExpressions;

namespace Corvantis.Network;

/// <summary>
/// Hides tokens, receipts, signatures and the ids of installs in JSON text that goes to the log, even if the text is cut off or no JSON at
/// all.
/// </summary>
public static partial class SecretMask
{
    public static string Hide(string json) => Secret().Replace(json, "$1\"***\"");

    [GeneratedRegex("""("(?:token|access_token|receipt|intent_jwt|signature|install_id|save)"\s*:\s*)(?:"(?:[^"\\]|\\.)*"?|[^\s",\]}]+)""",
        RegexOptions.Singleline | RegexOptions.CultureInvariant)]
    private static partial Regex Secret();
}
