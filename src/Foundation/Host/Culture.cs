using System.Globalization;
using System.Runtime.CompilerServices;

namespace Skirmish.Foundation;

/// <summary>Makes all threads use the invariant culture, because clients and servers exchange dates and numbers as text.</summary>
internal static class Culture
{
    [ModuleInitializer]
    [System.Diagnostics.CodeAnalysis.SuppressMessage(
        "Usage", "CA2255", Justification = "The culture must be set before any text is formatted.")]
    internal static void UseInvariantCulture() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
