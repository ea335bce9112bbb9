namespace Skirmish.Foundation;

internal static class FilterExtension
{
    /// <summary>Without a filter everything is accepted.</summary>
    public static bool Accepts<T>(this Predicate<T>? filter, T candidate) => filter == null || filter(candidate);
}
