namespace Zorvane.Scripts.DebugTools;

/// <summary>A file for the team's chat.</summary>
/// <param name="Extension">Tells the chat what the file holds; empty where the name ends with it.</param>
public abstract record FilePayload(string Name, string Extension, byte[] Value)
{
    public string FileName => Extension == "" ? Name : $"{Name}.{Extension}";
}

public sealed record TextFilePayload(string Name, string Extension, byte[] Value) : FilePayload(Name, Extension, Value);

/// <summary>A picture as <see cref="ScreenshotHelper"/> takes it.</summary>
public sealed record ImagePayload(string Name, byte[] Value) : FilePayload(Name, "jpg", Value);
