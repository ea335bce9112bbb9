/*
 * Picks an angle by Type, with Rad as the constant and as the fallback.
 */
namespace Skirmish.Battle;

/// <summary>An angle: constant, or from the blackboard.</summary>
public class FsRadParam
{
    public RadParamType Type = RadParamType.FixedRad;
    public FsParamIndex Index1;
    [FixedRad] public long Rad;

    /// <summary>
    /// A zero vector has no direction and gives Rad, but an unwritten number slot within the length
    /// gives 0.
    /// </summary>
    public long GetRad(FsParam p, int idx = 0) => Type switch
    {
        RadParamType.FixedRad => Rad,
        RadParamType.SelectedRad => p.GetLong((int)Index1 + idx, Rad),
        RadParamType.SelectedVecDir => p.GetVector((int)Index1 + idx) is var vec && vec.NotZero() ? vec.ToAngle() : Rad,
        _ => 0,
    };
}

public enum RadParamType
{
    None,
    FixedRad,
    SelectedRad,
    SelectedVecDir,
}
