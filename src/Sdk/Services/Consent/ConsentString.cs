using System.Buffers.Text;
using System.Numerics;

namespace Corvantis.Popups;

/// <summary>
/// Parses the consent strings in which consent-management platforms store the player's choices (IAB TCF, version 2).
/// </summary>
static class ConsentString
{
    const int Version = 2;
    const int VersionBits = 6;
    const int PurposesStartBit = 152;
    const int PurposeCount = 24;

    /// <summary>
    /// Returns the number of purposes that the player has consented to, or null if the text is not a consent string of
    /// version 2.
    /// </summary>
    public static int? CountPurposeConsents(string? text)
    {
        var core = (text ?? "").AsSpan();
        var end = core.IndexOf('.');
        if (end >= 0) core = core[..end];
        if (!Base64Url.IsValid(core)) return null;

        var bytes = Base64Url.DecodeFromChars(core);
        if (bytes.Length * 8 < PurposesStartBit + PurposeCount) return null;

        var version = bytes[0] >> (8 - VersionBits);
        if (version != Version) return null;

        var consents = 0;
        foreach (var purposes in bytes.AsSpan(PurposesStartBit / 8, PurposeCount / 8))
        {
            consents += BitOperations.PopCount(purposes);
        }
        return consents;
    }
}
