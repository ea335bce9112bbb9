/*
 * Settings for creating entities, by default a single one that uses a skin, has no store slot and
 * is marked for destruction at the end.
 */
namespace Skirmish.Battle;

public class FcCreateEntityMeta
{
    public FsParamIndex OwnerIndex;
    public FsPosParam Pos = new();
    public FsLengthParam Scale = new() { Len = 1_000_000 };
    public FsDirParam Dir = new();
    public bool UseSkin = true;
    public FsIdParam EntResId = new();
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
    public bool DestroyOnEnd = true;
}
