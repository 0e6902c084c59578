namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>Sets the colours of a line and the fraction of its length that is filled.</summary>
public class CorvantisUILineMaterialController : Component
{
    /// <summary>The line. Its material must use the line fill effect.</summary>
    public Graphic graphic = null!;
    public float fillAmount = 1;

    ProgressionEventMapConfig? mapConfig;
    Material? materialForRendering;

    public float FillAmount
    {
        get => fillAmount;
        set
        {
            fillAmount = value;
            UpdateMaterialValues();
        }
    }

    public void UpdateMaterialValues() => graphic.MaterialForRendering.Set("_Fill", fillAmount);

    public void ChangeColor(ProgressionEventMapConfig? config)
    {
        if (!config.Alive()) return;

        mapConfig = config;
        graphic.MaterialForRendering.Set("_Color", config.ProgressLineMainColor);
        graphic.MaterialForRendering.Set("_TipColor", config.ProgressLineTipColor);
    }

    /// <summary>Reapplies the values if the graphic's material has been replaced.</summary>
    protected override void OnLateFrame()
    {
        if (graphic.MaterialForRendering == materialForRendering) return;

        materialForRendering = graphic.MaterialForRendering;
        ChangeColor(mapConfig);
        UpdateMaterialValues();
    }
}
