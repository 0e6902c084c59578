namespace Zorvane.Scripts.Helpers.Materials;

/// <summary>Applies an animated bend amount to the material of its graphic and to other benders.</summary>
public sealed class Bender : Component, IAnimatedValuesListener
{
    const string BendAmount = "_BendAmount";

    public float bendAmount;
    public List<Bender> benders = [];

    public Graphic? MainRenderer => Get<Graphic>();

    public void ApplyBend(float bend)
    {
        bendAmount = bend;
        ApplyBend();
    }

    public void ApplyBend()
    {
        MainRenderer?.MaterialForRendering.Set(BendAmount, bendAmount);
        foreach (var bender in benders) bender.ApplyBend(bendAmount);
    }

    public void OnValuesAnimated() => ApplyBend();

    protected override void OnEnabled() => ApplyBend();
}
