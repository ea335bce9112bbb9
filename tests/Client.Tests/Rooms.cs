using System.Runtime.CompilerServices;

// One scene and one clock: tests of the client take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Skirmish.Client.Tests;

internal static class Rooms
{
    [ModuleInitializer]
    internal static void Use() => TypeFactory.Use("Foundation", "Content", "Battle", "Engine", "Client", "Client.Tests");
}
