namespace Skirmish.Battle;

/// <content>Visuals and sounds. The simulation does not use them.</content>
public partial class GameConfig
{
    public CampColorGroup CampColor = new();
    public CampColorGroup UICampColor = new();

    /// <summary><see cref="CampColor"/> as hue, saturation and brightness.</summary>
    [NotStored] public CampColorGroup CampColorHsv = new();

    public Color MiniMapDefaultColor = new(0, 0, 0, 0.8f);
    public Color[] TerrainDefaultColors = [];
    public Color[] TerrainExtraColors = [];

    /// <summary>Speed of the music shortly before the time limit.</summary>
    public float BgmSpeedUpVal = 1.5f;

    /// <summary>{0} is the map's theme.</summary>
    public string BornPointRectRes = "AbRes/MapEntity/Bornpoint_{0}";
    public string BornPointCircleRes = "AbRes/MapEntity/BornpointCircle_{0}";
    public string RebirthEffect = "";
    public string RebirthAudio = "";
    public string GuidePathIndicatorRes = "AbRes/Guide/GuidePathIndicator_1";
    public string CritEffect = "";

    /// <summary>Not used.</summary>
    public string FootEffectRes = "";

    protected override void OnReload() => CampColorHsv = new()
    {
        Self = Utility.Rgb2Hsv(CampColor.Self),
        MidCamp = Utility.Rgb2Hsv(CampColor.MidCamp),
        SelfCamp = Utility.Rgb2Hsv(CampColor.SelfCamp),
        EnemyCamp = Utility.Rgb2Hsv(CampColor.EnemyCamp),
    };
}
