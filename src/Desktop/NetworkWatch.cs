using System.Net.NetworkInformation;
using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>
/// Keeps <see cref="Device.Network"/> up to date. Only needed with a remote server, because the built-in one needs no
/// network.
/// </summary>
static class NetworkWatch
{
    public static void Start()
    {
        Update();
        NetworkChange.NetworkAddressChanged += static (_, _) => MainThread.Post(Update);
    }

    static void Update() => Device.Network = NetworkInterface.GetIsNetworkAvailable() ? Network.Local : Network.None;
}
