namespace Skirmish.Battle;

/// <summary>The measures of a cast before anything changes them.</summary>
public class SkillMeasures
{
    public long Distance;
    public long Radius;
    [FixedRad] public long Angle;
    public int CastCnt = 1;
    public long Height;
}
