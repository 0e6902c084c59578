namespace Zorvane.Scripts.DebugTools;

/// <summary>A file to upload to the team's chat.</summary>
/// <param name="Extension">The file type, without a dot. Empty if the name already includes it.</param>
public abstract record FilePayload(string Name, string Extension, byte[] Value)
{
    public string FileName => Extension == "" ? Name : $"{Name}.{Extension}";
}

public sealed record TextFilePayload(string Name, string Extension, byte[] Value) : FilePayload(Name, Extension, Value);

/// <summary>A JPEG image, such as a screenshot.</summary>
public sealed record ImagePayload(string Name, byte[] Value) : FilePayload(Name, "jpg", Value);
