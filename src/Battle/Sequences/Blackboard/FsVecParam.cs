/*
 * Resolves a vector by Type on each call, so that it follows the current blackboard and entities.
 */
namespace Skirmish.Battle;

/// <summary>A vector: constant, from the blackboard, or of an entity.</summary>
public class FsVecParam
{
    public VecParamType Type = VecParamType.Fixed;
    public FsParamIndex Index1;

    /// <summary>Also the default if the source is missing.</summary>
    public Vector2d Fixed;

    public Vector2d GetVec(FsParam p, int idx = 0)
    {
        var slot = (int)Index1 + idx;
        // A missing entity gives Fixed, but an unwritten vector or number slot within the length
        // gives zero. The length types fill one axis: with 500 in the slot, XLengthParam gives
        // (500, 0), and past the end (Fixed.x, 0).
        return Type switch
        {
            VecParamType.Fixed => Fixed,
            VecParamType.SelectedVec => p.GetVector(slot, Fixed),
            VecParamType.SelectedEntityPos => p.GetEntity(slot)?.Transform2D.Pos ?? Fixed,
            VecParamType.SelectedEntityDir => p.GetEntity(slot)?.Transform2D.Direction ?? Fixed,
            VecParamType.XLengthParam => new Vector2d(p.GetLong(slot, Fixed.x), 0),
            VecParamType.YLengthParam => new Vector2d(0, p.GetLong(slot, Fixed.y)),
            _ => Vector2d.Zero,
        };
    }
}

public enum VecParamType
{
    None,
    Fixed,
    SelectedVec,
    SelectedEntityPos,
    SelectedEntityDir,
    XLengthParam,
    YLengthParam,
}
