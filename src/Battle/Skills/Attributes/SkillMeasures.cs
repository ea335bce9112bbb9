namespace Skirmish.Battle;

/// <summary>The unmodified measures of a cast.</summary>
public class SkillMeasures
{
    public long Distance;
    public long Radius;
    [FixedRad] public long Angle;
    public int CastCnt = 1;
    public long Height;
}
