// Inside these namespaces the short names would mean a namespace or a class of the platform.
global using GameServer = Corvantis.GameServer.GameServer;
global using TaskExtensions = Zorvane.Scripts.Helpers.TaskExtensions;
