using System.Runtime.CompilerServices;

namespace Skirmish.Content.Tests;

internal static class Rooms
{
    [ModuleInitializer]
    internal static void Use() => TypeFactory.Use("Foundation", "Content", "Content.Tests");
}
