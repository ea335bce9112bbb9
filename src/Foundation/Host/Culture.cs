using System.Globalization;
using System.Runtime.CompilerServices;

namespace Skirmish.Foundation;

/// <summary>
/// The game speaks one language, and its machines tell each other dates and numbers in texts. So they are written in one way
/// everywhere, whatever calendar and signs a system is set to.
/// </summary>
internal static class Culture
{
    [ModuleInitializer]
    [System.Diagnostics.CodeAnalysis.SuppressMessage("Usage", "CA2255", Justification = "It has to hold before anything is written.")]
    internal static void WriteAlike() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
