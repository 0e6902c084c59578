namespace Zorvane.Engine;

/// <summary>Lets time pass and changes nothing.</summary>
sealed class WaitTween(object owner, float seconds) : Tween(owner, seconds)
{
    private protected override void Write(float fraction) { }
}
