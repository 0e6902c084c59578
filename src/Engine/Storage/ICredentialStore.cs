namespace Zorvane.Engine;

/// <summary>Secrets by key, kept apart from the preferences; a change is durable when the call returns.</summary>
public interface ICredentialStore
{
    bool Has(string key);
    string? Get(string key);
    void Set(string key, string value);
    void Remove(string key);
}
