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
    const int PurposesAt = 152;
    const int Purposes = 24;

    /// <summary>
    /// Returns the number of purposes that the player has consented to, or null if the text is not a consent string of
    /// version 2.
    /// </summary>
    public static int? CountPurposeConsents(string? text)
    {
        var core = (text ?? "").AsSpan();
        if (core.IndexOf('.') is var end and >= 0) core = core[..end];
        if (!Base64Url.IsValid(core)) return null;
        var bytes = Base64Url.DecodeFromChars(core);
        if (bytes.Length * 8 < PurposesAt + Purposes || bytes[0] >> (8 - VersionBits) != Version) return null;
        return bytes.AsSpan(PurposesAt / 8, Purposes / 8).ToArray().Sum(static b => BitOperations.PopCount(b));
    }
}
