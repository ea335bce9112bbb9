using System.Runtime.CompilerServices;

// The clock is global, so the tests cannot run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Skirmish.Transport.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void RegisterAssemblies() => TypeFactory.Use("Foundation", "Transport", "Transport.Tests");
}
