using System.Net.NetworkInformation;
using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>Keeps the game informed whether there is a network. Without a server of its own the game needs none.</summary>
static class NetworkWatch
{
    public static void Start()
    {
        Update();
        NetworkChange.NetworkAddressChanged += static (_, _) => MainThread.Post(Update);
    }

    static void Update() => Device.Network = NetworkInterface.GetIsNetworkAvailable() ? Network.Local : Network.None;
}
