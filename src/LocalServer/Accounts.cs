using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Zorvane.Server;

/// <summary>Stores each account in its own file, which is replaced atomically.</summary>
sealed class Accounts
{
    const int MaxValidTokens = 4;

    readonly string folder;
    readonly List<Account> all = [];
    readonly List<string> damagedFiles = [];

    public Accounts(string folder)
    {
        this.folder = folder;
        Directory.CreateDirectory(folder);

        foreach (var path in Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal))
        {
            // If the file is damaged, the game registers again.
            if (PrivateFile.Read<Account>(path) is { } account) all.Add(account);
            else damagedFiles.Add(path);
        }
    }

    public IReadOnlyList<Account> All => all;

    public IReadOnlyList<string> DamagedFiles => damagedFiles;

    /// <summary>Returns the account of this install, creating it if necessary.</summary>
    public Account GetOrCreate(string installId)
    {
        if (installId == "") throw new ArgumentException("The request has no install_id");
        if (all.Find(account => account.InstallId == installId) is { } existing) return existing;

        var newAccount = new Account { InstallId = installId, PublicId = Guid.NewGuid().ToString("N") };
        all.Add(newAccount);
        Save(newAccount);
        return newAccount;
    }

    public Account? FindByToken(string token)
    {
        var hash = Hash(token);
        return all.Find(account => account.TokenHashes.Contains(hash));
    }

    /// <summary>
    /// Issues a new token. The most recent ones stay valid, because a client that retried after a slow response may use
    /// any of them.
    /// </summary>
    public string IssueToken(Account account)
    {
        var token = RandomNumberGenerator.GetHexString(48, lowercase: true);
        account.TokenHashes.Add(Hash(token));
        if (account.TokenHashes.Count > MaxValidTokens) account.TokenHashes.RemoveAt(0);
        Save(account);
        return token;
    }

    /// <summary>
    /// Saves the account in a private file, because anyone who knows its install id can act as the player.
    /// </summary>
    public void Save(Account account) => PrivateFile.Write(PathOf(account), JsonConvert.SerializeObject(account));

    /// <summary>Saves all accounts, or none if one of them cannot be saved.</summary>
    public void SaveAll() =>
        PrivateFile.WriteTogether([.. all.Select(account => (PathOf(account), JsonConvert.SerializeObject(account)))]);

    string PathOf(Account account) => Path.Combine(folder, account.PublicId + ".json");

    static string Hash(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
