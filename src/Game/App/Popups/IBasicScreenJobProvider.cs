namespace Zorvane.Scripts.Helpers;

/// <summary>Provides the popups that every screen may bring.</summary>
public interface IBasicScreenJobProvider
{
    IJob BasicScreensSequenceJob { get; }
}

/// <summary>No popup belongs to every screen yet.</summary>
public sealed class BasicScreenJobProvider : IBasicScreenJobProvider
{
    public IJob BasicScreensSequenceJob => SimpleJob.Nothing;
}
