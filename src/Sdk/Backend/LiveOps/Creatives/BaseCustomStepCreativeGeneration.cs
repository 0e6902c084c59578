namespace Corvantis.LiveOps;

/// <summary>Gives the popups of creatives what a game wants on all of them, see <see cref="CreativePopup.AddStep"/>.</summary>
public abstract class BaseCustomStepCreativeGeneration
{
    public abstract void ApplyStep(SceneObject creative);
}

/// <summary>Tells when a step has its turn: the lowest order comes first.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CustomStepCreativeGenerationAttribute(int order) : Attribute
{
    public int Order => order;
}
