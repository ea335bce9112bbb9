using System.Runtime.CompilerServices;

// All links share one clock.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Skirmish.Transport.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void UseRooms() => TypeFactory.Use("Foundation", "Transport", "Transport.Tests");
}
