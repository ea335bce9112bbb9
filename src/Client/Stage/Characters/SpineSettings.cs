/*
 * Maps filter keys to filter values from a list in the configuration, for lookup by key.
 */
namespace Skirmish.Client;

/// <summary>Filters for the selection of animations in model editors.</summary>
[ResourceConfig("SpineSettings"), AutoCreateSingleton]
public sealed class SpineSettings : ResourceSingleton<SpineSettings>
{
    public AnimFilterInfo[] AnimFilters = [];

    public IEnumerable<string> AnimFilterKeys => AnimFilters.Select(filter => filter.Key);

    /// <summary>
    /// The comparison is case-sensitive; the first match wins, and an unknown key gives null.
    /// </summary>
    public string? GetAnimFilter(string key) => Array.Find(AnimFilters, filter => filter.Key == key)?.Val;
}

public sealed class AnimFilterInfo
{
    public string Key = "";
    public string Val = "";
}
