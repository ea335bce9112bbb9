using System.Runtime.CompilerServices;

// One lobby and one clock: the tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Skirmish.Home.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void UseRooms() => TypeFactory.Use("Foundation", "Content", "Transport", "Battle", "Lobby", "Home.Tests");
}
