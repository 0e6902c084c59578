namespace Zorvane.Scripts.Helpers;

/// <summary>Starts several cells together.</summary>
public sealed class AnimationSequence : Component
{
    public AnimationCell[] cells = [];
    public bool playOnEnable = true;
    /// <summary>In seconds.</summary>
    public float startPause;

    public void Play(bool pause) => TaskExtensions.RunTask(async () =>
    {
        if (pause) await Time.Seconds(startPause);
        if (!this.Alive()) return;
        foreach (var cell in cells) cell.Play();
    });

    protected override void OnEnabled()
    {
        if (playOnEnable) Play(pause: false);
    }
}
