namespace Zorvane.Engine.Tests;

static class SeenStates
{
    /// <summary>The names of the states that somebody sees who looks once a frame.</summary>
    public static string Seen(this Animator animator, OffscreenHost host, int frames)
    {
        List<string> seen = [];
        for (var i = 0; i < frames; i++)
        {
            host.Frame();
            if (seen.Count == 0 || seen[^1] != animator.Current.Name) seen.Add(animator.Current.Name);
        }
        return string.Join(' ', seen);
    }
}
