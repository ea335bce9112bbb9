using System.Runtime.CompilerServices;

namespace Skirmish.Foundation.Tests;

internal static class Rooms
{
    [ModuleInitializer]
    internal static void Use() => TypeFactory.Use("Foundation", "Foundation.Tests");
}
