/*
 * Lets the base tween's timing run while its own write does nothing.
 */
namespace Zorvane.Engine;

/// <summary>Waits without changing anything.</summary>
sealed class WaitTween(object owner, float seconds) : Tween(owner, seconds)
{
    private protected override void Write(float fraction) { }
}
