namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>Gives a line its colours and fills it up to a part of its length.</summary>
public class CorvantisUILineMaterialController : Component
{
    /// <summary>Its material fills lines.</summary>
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

    /// <summary>The graphic may have got another material.</summary>
    protected override void OnLateFrame()
    {
        if (graphic.MaterialForRendering == materialForRendering) return;
        materialForRendering = graphic.MaterialForRendering;
        ChangeColor(mapConfig);
        UpdateMaterialValues();
    }
}
