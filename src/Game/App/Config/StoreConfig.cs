using Zorvane.Engine;

namespace Zorvane.Scripts.Configs;

/// <summary>Which store this build is for.</summary>
public sealed class StoreConfig : Asset
{
    public enum BuildVariant { Default = -1, Google = 0, Amazon = 1, Samsung = 2, Apple = 3, Apple_Cn = 4 }

    public BuildVariant buildVariantAndroid = BuildVariant.Default;

    public static StoreConfig Instance => Resources.Load<StoreConfig>("StoreConfig") ?? throw new InvalidOperationException("The asset 'StoreConfig' is missing");
}
