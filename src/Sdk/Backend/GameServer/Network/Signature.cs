using System.Security.Cryptography;
using System.Text;

namespace Corvantis.Network;

/// <summary>Proves to a server that a message comes from who knows the key.</summary>
static class Signature
{
    /// <summary>The HMAC-SHA256 of the message in lower-case hexadecimal digits; null without a key, which is logged.</summary>
    public static string? Compute(string? key, ReadOnlySpan<byte> message)
    {
        if (!string.IsNullOrEmpty(key)) return Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), message));
        Log.Error("[QRVSDK][Http] Please set non-empty signature key to compute signatures.");
        return null;
    }
}
