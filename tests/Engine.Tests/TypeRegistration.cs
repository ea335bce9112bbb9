/*
 * Registers these names with TypeFactory when the module is loaded, before its tests run.
 */
using System.Runtime.CompilerServices;

namespace Skirmish.Engine.Tests;

internal static class TypeRegistration
{
    [ModuleInitializer]
    internal static void Register() => TypeFactory.Use("Foundation", "Engine", "Scenes", "Engine.Tests");
}
