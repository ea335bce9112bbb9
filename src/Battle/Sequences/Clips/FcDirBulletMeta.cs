/*
 * Settings for bullets that are aimed by a direction instead of a target entity. The two counts
 * are independent and both start at 1, and the distance starts with the type None, unlike the
 * other lengths.
 */
namespace Skirmish.Battle;

public class FcDirBulletMeta
{
    public FsParamIndex OwnerIdx;
    public FsPosParam Pos = new();
    public FsDirParam TargetDir = new();
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex IgnoreIdx = FsParamIndex.Invalid;
    public FsIdParam EntResId = new();
    public FsIntParam BulletCnt = new() { Int = 1 };
    public bool Group;
    public FsLengthParam Dist = new() { Type = LengthParamType.None };
    public FsLengthParam Offset = new();
    public FsRadParam Angle = new();
    public FsLengthParam Width = new();
    public FsLengthParam Height = new();
    public bool RealHeight;
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}
