namespace Skirmish.Client;

/// <summary>Which animations of a rig to offer for choice, for whoever draws and arranges models.</summary>
[ResourceConfig("SpineSettings"), AutoCreateSingleton]
public sealed class SpineSettings : ResourceSingleton<SpineSettings>
{
    public AnimFilterInfo[] AnimFilters = [];

    public IEnumerable<string> AnimFilterKeys => AnimFilters.Select(filter => filter.Key);

    public string? GetAnimFilter(string key) => Array.Find(AnimFilters, filter => filter.Key == key)?.Val;
}

public sealed class AnimFilterInfo
{
    public string Key = "";
    public string Val = "";
}
