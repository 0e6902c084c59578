namespace Zorvane.Engine;

/// <summary>The way to the internet: none, through a telephone company, or through a network of the house.</summary>
public enum Network { None, Carrier, Local }
