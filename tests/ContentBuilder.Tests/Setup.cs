/*
 * Registers four assembly names with TypeFactory when this module loads, before any test runs.
 */
using System.Runtime.CompilerServices;

namespace Skirmish.ContentBuilder.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void RegisterAssemblies() => TypeFactory.Use("Foundation", "Content", "Battle", "ContentBuilder.Tests");
}
