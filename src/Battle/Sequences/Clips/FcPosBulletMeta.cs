/*
 * Settings for bullets that fly to a position. Height is a plain number here, not a parameter that
 * is resolved at run time.
 */
namespace Skirmish.Battle;

public class FcPosBulletMeta
{
    public FsParamIndex Owner;
    public FsPosParam Pos = new();
    public FsPosParam Target = new();
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex IgnoreEnt = FsParamIndex.Invalid;
    public FsIdParam EntResId = new();
    public long Height;
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}
