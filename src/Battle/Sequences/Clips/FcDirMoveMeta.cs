/*
 * Settings for moving an entity along a direction. The entity slot has no usable preset and must
 * be chosen.
 */
namespace Skirmish.Battle;

public class FcDirMoveMeta
{
    public FsParamIndex Ent = FsParamIndex.Invalid;
    public TransformType TransType = TransformType.Move;
    public FsDirParam Dir = new();
    public FsLengthParam Speed = new();
    public bool SpeedRatio;
    public bool AdjustDir;
    public FsParamIndex StorePos = FsParamIndex.Invalid;
}
