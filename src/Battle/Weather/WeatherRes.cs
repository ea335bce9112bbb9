namespace Skirmish.Battle;

/// <summary>A type of weather, with its wind, clouds and rain.</summary>
[Resource("Metas/WeatherRes", ".json", false, ResStorageType.Resources)]
public class WeatherRes
{
    [EntryId(typeof(WeatherRes))] public uint Id;
    public string Desc = "";
    public WindConfig WindCfg = new();
    public CloudConfig CloudCfg = new();
    public RainConfig RainCfg = new();
}
