using System.Security.Cryptography;
using System.Text;

namespace Zorvane.Server;

/// <summary>
/// The access token for the level editor. It is stored in a file, so that the server's owner can pass it on to
/// designers or replace it.
/// </summary>
public sealed class DesignerToken
{
    readonly string path;
    readonly Lock gate = new();

    internal DesignerToken(string path) => this.path = path;

    /// <summary>The path of the token file, which is created if necessary.</summary>
    public string Path
    {
        get
        {
            _ = Text;
            return path;
        }
    }

    /// <summary>The token, which is generated if necessary.</summary>
    public string Text
    {
        get
        {
            lock (gate)
            {
                var storedToken = File.Exists(path) ? File.ReadAllText(path).Trim() : "";
                if (storedToken != "") return storedToken;

                var newToken = RandomNumberGenerator.GetHexString(48, lowercase: true);
                PrivateFile.Write(path, newToken + "\n");
                return newToken;
            }
        }
    }

    /// <summary>
    /// Returns whether an "Authorization" header contains the token. The editor sends "Bearer:" with a colon.
    /// </summary>
    internal bool Matches(string authorization)
    {
        var parts = authorization.Split(' ', 2, StringSplitOptions.TrimEntries);
        if (parts is not ["Bearer" or "Bearer:", var token]) return false;

        return CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(Text));
    }
}
