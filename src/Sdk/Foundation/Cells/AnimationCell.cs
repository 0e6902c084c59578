namespace Zorvane.Scripts.Helpers;

/// <summary>Plays one effect on its object and raises an event, which can start the next cell.</summary>
public sealed class AnimationCell : Component
{
    public readonly WiredEvent nextEvent = new();
    public AnimationCellSettings settings = null!;
    public bool playOnEnable;

    public void Play() => settings.Play(Object, nextEvent);

    protected override void OnEnabled()
    {
        if (playOnEnable) Play();
    }
}
