/*
 * Settings for bullets that follow a target entity, preset to magical damage. Count and Height are
 * plain numbers, while Dist starts with the type None.
 */
namespace Skirmish.Battle;

public class FcTargetBulletMeta
{
    public DamageType AtkType = DamageType.Magical;
    public FsParamIndex Owner;
    public FsPosParam Pos = new();
    public FsParamIndex Target;
    public FsParamIndex IgnoreEnt = FsParamIndex.Invalid;
    public FsIdParam EntResId = new();
    public int Count = 1;
    public FsLengthParam Dist = new() { Type = LengthParamType.None };
    public long Height;
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}
