using ImageParallax = Zorvane.BundleObject.ImageParallax;

namespace Zorvane.Scripts.Screens;

/// <summary>Pools the images beside the path. They are used in rotation, one at every other level.</summary>
public sealed class MapImageObjectsPoolHelper(IMapImagesTemplateProvider images, SceneObject storage)
{
    readonly ObjectPool<SceneObject> containers = new(
        () => images.GetTemplate()!.Instantiate(storage),
        static container => container.SetActive(true),
        container =>
        {
            container.SetActive(false);
            container.SetParent(storage);
        },
        static container => container.Destroy());

    public bool HasImageForLevel(int levelNumber) => levelNumber % 2 != 0 && images.ImageCount >= 1;

    public static int GetImageIndexForLevel(int levelNumber, int imagesCount) => (levelNumber - 1) / 2 % imagesCount;

    /// <summary>Returns a container in which only the image for the given level is visible.</summary>
    public SceneObject GetContainer(int levelNumber)
    {
        var container = containers.Get();
        SetupImageContainer(container, levelNumber);
        return container;
    }

    public void Release(SceneObject container) => containers.Release(container);

    void SetupImageContainer(SceneObject container, int levelNumber)
    {
        var shown = GetImageIndexForLevel(levelNumber, images.ImageCount);
        var index = 0;
        foreach (var picture in container.Children)
        {
            if (picture.Get<ImageParallax>() is null) continue;

            picture.SetActive(index == shown);
            index++;
        }
    }
}
