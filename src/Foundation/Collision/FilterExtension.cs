namespace Skirmish.Foundation;

internal static class FilterExtension
{
    /// <summary>Accepts everything if there is no filter.</summary>
    public static bool Accepts<T>(this Predicate<T>? filter, T candidate) => filter == null || filter(candidate);
}
