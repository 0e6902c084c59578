/*
 * Supplies map elements by level number: the template determines the pool, and the level's
 * configuration then initialises the element taken from it. Banner elements are decorated before
 * that, on each request.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>Pools the map elements.</summary>
public sealed class MapElementObjectsPoolManager(
    SceneObject parent, IMapNodeTemplateProvider templates, IMapNodeConfigProvider configs)
    : AbstractComponentPoolsManager<MapElementController, int>(parent)
{
    public override MapElementController GetItem(int levelNumber)
    {
        var item = GetPoolForItem(templates.GetDefaultMapNodeTemplate(levelNumber)).Get();
        var config = configs.GetConfig(levelNumber);
        if (config.IsBannerNode) DecorateBannerMapElement(item);
        item.InitializeSelf(config);
        return item;
    }

    /// <summary>Applies the journey's garland texture and particle colour to the built-in end of the path.</summary>
    public void DecorateBannerMapElement(MapElementController element)
    {
        // Without a congratulations template, the element keeps the look it has.
        if (templates.GetMapCongratsTemplate() is not { } congrats) return;

        // The search includes inactive objects, and the element's line is switched on below. If
        // either line is missing, the garland stays untouched.
        if (congrats.GetInChildren<UILineRenderer>(withInactive: true) is { } garland
            && element.Object.GetInChildren<UILineRenderer>(withInactive: true) is { } line)
        {
            line.SetTexture(garland.Texture);
            line.Object.SetActive(true);
        }

        // Independent of the garland: the colour is copied even if no texture was.
        if (congrats.GetInChildren<ParticleSystem>(withInactive: true) is { } sparks)
        {
            element.Object.GetInChildren<ParticleSystem>(withInactive: true)?.StartColor = sparks.StartColor;
        }
    }
}
