using System.Runtime.CompilerServices;

namespace Skirmish.Content.Tests;

internal static class Setup
{
    [ModuleInitializer]
    internal static void RegisterAssemblies() => TypeFactory.Use("Foundation", "Content", "Content.Tests");
}
