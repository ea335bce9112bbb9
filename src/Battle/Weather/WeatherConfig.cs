namespace Skirmish.Battle;

public class WeatherConfig
{
    public long MoveFactor = 100_000;
    public long StartMoveSpeed = 10_000_000;
    public string WindObjRes = "AbRes/Weather/windObj";
    public string WindAudioRes = "AbRes/Audio/Battle/wind_01";
    [ResId(typeof(EntityRes))] public uint TornadoEntResId = 18;
    public string CloudRes = "AbRes/Weather/cloud";

    /// <summary>The distance from the edge of the map at which clouds start to fade, in cells.</summary>
    public float CloudFadeDist = 4;
    [ResId(typeof(EntityRes))] public uint LtnEntResId = 17;
    public long LtnRadius = 1_000_000;
    public string RainRes = "AbRes/Weather/rain";
    public WeatherRes[] Weathers = [];
}
