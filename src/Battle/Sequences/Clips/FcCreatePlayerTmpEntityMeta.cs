/*
 * Settings for a temporary entity based on a player's entity, placed by default at the position of
 * the selected entity.
 */
namespace Skirmish.Battle;

public class FcCreatePlayerTmpEntityMeta
{
    public FsParamIndex PlayerEnt;
    public FsIdParam EntResId = new();
    public FsVecParam Pos = new() { Type = VecParamType.SelectedEntityPos };
    public SkinSource Skin;
    public FsParamIndex SkinParamIdx;
    public bool ApplyProp;
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
    public bool DestroyOnEnd = true;
}
