using System.Runtime.CompilerServices;

namespace Skirmish.Engine.Tests;

internal static class Rooms
{
    [ModuleInitializer]
    internal static void Use() => TypeFactory.Use("Foundation", "Engine", "Scenes", "Engine.Tests");
}
