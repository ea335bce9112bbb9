namespace Skirmish.Battle;

public class WindConfig
{
    public bool Enable;
    public FixedRange Speed = new(10_000_000, 10_000_000);
    public bool RandomDir = true;
    [FixedRad] public long FixedRad;
    public bool NoStop;
    public IntRange Interval = new(5000, 5000);
    public IntRange LastTime = new(5000, 5000);

    /// <summary>Not a probability: if it is above 0, every gust creates tornadoes.</summary>
    public long TornadoProb;
    public FixedRange TornadoDensity = new(1_000, 5_000);
    public bool ShowWindObj;
    public long WindObjDensity = 50_000;
}
