using System.Security.Cryptography;
using System.Text;

namespace Corvantis.Network;

/// <summary>Signs messages to prove to a server that the sender knows the shared key.</summary>
static class Signature
{
    /// <summary>
    /// Returns the message's HMAC-SHA256 in lower-case hexadecimal. Without a key, logs an error and returns null.
    /// </summary>
    public static string? Compute(string? key, ReadOnlySpan<byte> message)
    {
        if (string.IsNullOrEmpty(key))
        {
            Log.Error("[QRVSDK][Http] Please set non-empty signature key to compute signatures.");
            return null;
        }

        var hash = HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), message);
        return Convert.ToHexStringLower(hash);
    }
}
