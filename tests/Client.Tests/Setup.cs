using System.Runtime.CompilerServices;

// The scene, the clock and the battle are global, so the tests cannot run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Skirmish.Client.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void RegisterTypes() => TypeFactory.Use(
        "Foundation", "Transport", "Engine", "Screens", "Battle", "Lobby", "Client", "Scenes",
        typeof(Setup).Assembly.GetName().Name!.Replace("Skirmish.", ""));
}
