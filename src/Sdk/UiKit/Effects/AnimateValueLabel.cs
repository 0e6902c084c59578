/// <summary>Lets animation clips set the number on a label.</summary>
public sealed class AnimateValueLabel : Component
{
    public CorvantisValueLabel? label;

    public void AnimateLabel(int value) => label!.SetValue(value, animate: true);
    public void ResetLabel() => label!.SetValue(0, animate: false);
}
