namespace Zorvane.Scripts.Helpers;

/// <summary>Plays several animation cells at the same time.</summary>
public sealed class AnimationSequence : Component
{
    public AnimationCell[] cells = [];
    public bool playOnEnable = true;
    /// <summary>Delay in seconds before the cells start; only used by <c>Play(pause: true)</c>.</summary>
    public float startPause;

    public void Play(bool pause) => TaskExtensions.RunTask(async () =>
    {
        if (pause) await Time.DelaySeconds(startPause);
        if (!this.Alive()) return;
        foreach (var cell in cells) cell.Play();
    });

    protected override void OnEnabled()
    {
        if (playOnEnable) Play(pause: false);
    }
}
