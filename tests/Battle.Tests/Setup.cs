/*
 * Registers four assemblies with TypeFactory at module load, ahead of the tests.
 */
using System.Runtime.CompilerServices;

namespace Skirmish.Battle.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void RegisterAssemblies() => TypeFactory.Use("Foundation", "Content", "Battle", "Battle.Tests");
}
