namespace Zorvane.Engine;

/// <summary>The kind of network connection: none, mobile data or a local network.</summary>
public enum Network { None, Carrier, Local }
