namespace Zorvane.Engine.Tests;

static class AnimatorStateRecorder
{
    /// <summary>Runs the frames and returns the names of the states seen after each, without repetitions.</summary>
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
