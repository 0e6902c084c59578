namespace Zorvane.Scripts.Screens;

/// <summary>Provides the template for the level nodes in the list of bonus levels.</summary>
public interface IBonusLevelsNodeTemplateProvider
{
    BonusLevelsNodeController GetTemplate();
}

/// <inheritdoc/>
public sealed class BonusLevelsNodeTemplateProvider(BonusLevelsNodeController nodeTemplate)
    : IBonusLevelsNodeTemplateProvider
{
    public BonusLevelsNodeController GetTemplate() => nodeTemplate;
}

/// <summary>Creates the level nodes in the list from a single template.</summary>
public sealed class BonusLevelsNodeObjectsPoolManager(
    SceneObject parent, IBonusLevelsNodeTemplateProvider templates, IBonusLevelsNodeConfigProvider configs)
    : AbstractComponentPoolsManager<BonusLevelsNodeController, int>(parent)
{
    public override BonusLevelsNodeController GetItem(int key)
    {
        var node = GetPoolForItem(templates.GetTemplate()).Get();
        node.Initialize(configs.GetConfig(key));
        return node;
    }
}
