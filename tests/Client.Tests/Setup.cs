using System.Runtime.CompilerServices;

// One scene, one clock, one battle: tests of the game take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Skirmish.Client.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void UseRooms() => TypeFactory.Use(
        "Foundation", "Transport", "Engine", "Screens", "Battle", "Lobby", "Client", "Scenes",
        typeof(Setup).Assembly.GetName().Name!.Replace("Skirmish.", ""));
}
