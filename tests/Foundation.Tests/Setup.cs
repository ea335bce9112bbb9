/*
 * Registers both assemblies when the test module loads, since TypeFactory.Use throws after the
 * first lookup.
 */
using System.Runtime.CompilerServices;

namespace Skirmish.Foundation.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void RegisterAssemblies() => TypeFactory.Use("Foundation", "Foundation.Tests");
}
