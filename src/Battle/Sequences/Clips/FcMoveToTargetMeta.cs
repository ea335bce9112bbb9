/*
 * Settings for moving entities to a position. Speed is a plain number, so unlike Dist it cannot be
 * taken from a parameter slot.
 */
namespace Skirmish.Battle;

public class FcMoveToTargetMeta
{
    public FsParamIndex Ent = FsParamIndex.Invalid;
    public FsIntParam EntCnt = new() { Int = 1 };
    public FsPosParam Pos = new();
    public FsLengthParam Dist = new();
    public TransformType TransType = TransformType.Move;
    public bool AdjustDir;
    public bool UniformSpeed;
    public long Speed = 1_000_000;
    public FsParamIndex StorePos = FsParamIndex.Invalid;
}
