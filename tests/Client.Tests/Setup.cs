using System.Runtime.CompilerServices;

// One scene, one clock, one battle: tests of the game take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Skirmish.Client.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void UseRooms() => TypeFactory.Use("Foundation", "Battle", "Engine", "Client", "Scenes", "Client.Tests");
}
