using System.Runtime.CompilerServices;

// The lobby and the clock are global, so the tests cannot run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Skirmish.Backend.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void RegisterAssemblies() => TypeFactory.Use("Foundation", "Content", "Transport", "Battle", "Lobby", "Backend.Tests");
}
