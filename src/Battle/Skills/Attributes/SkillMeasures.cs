namespace Skirmish.Battle;

/// <summary>The distance, the radius and other sizes of a cast, without modifiers.</summary>
public class SkillMeasures
{
    public long Distance;
    public long Radius;
    [FixedRad] public long Angle;
    public int CastCnt = 1;
    public long Height;
}
