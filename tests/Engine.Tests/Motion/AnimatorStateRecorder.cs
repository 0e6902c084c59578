namespace Zorvane.Engine.Tests;

static class AnimatorStateRecorder
{
    /// <summary>
    /// Runs the frames and returns the state after each one. Consecutive equal states are listed once.
    /// </summary>
    public static string RecordStates(this Animator animator, OffscreenHost host, int frames)
    {
        List<string> states = [];
        for (var i = 0; i < frames; i++)
        {
            host.Frame();
            var state = animator.Current.Name;
            if (states.Count == 0 || states[^1] != state) states.Add(state);
        }
        return string.Join(' ', states);
    }
}
