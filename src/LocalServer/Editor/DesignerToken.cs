using System.Security.Cryptography;
using System.Text;

namespace Zorvane.Server;

/// <summary>
/// The word that lets the level editor in. It lies in a file, from which the server's owner gives it to designers, and where he can
/// replace it.
/// </summary>
public sealed class DesignerToken
{
    readonly string path;
    readonly Lock gate = new();

    internal DesignerToken(string path) => this.path = path;

    /// <summary>The file, which has a token in it from now on.</summary>
    public string Path
    {
        get
        {
            _ = Text;
            return path;
        }
    }

    /// <summary>Made when there is none.</summary>
    public string Text
    {
        get
        {
            lock (gate)
            {
                if (File.Exists(path) && File.ReadAllText(path).Trim() is { Length: > 0 } kept) return kept;
                var made = RandomNumberGenerator.GetHexString(48, lowercase: true);
                PrivateFile.Write(path, made + "\n");
                return made;
            }
        }
    }

    /// <summary>Whether a request with this "Authorization" comes from a designer. The editor puts a colon behind "Bearer".</summary>
    internal bool Opens(string authorization) =>
        authorization.Split(' ', 2) is ["Bearer" or "Bearer:", var token]
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(Text));
}
