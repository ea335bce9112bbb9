/*
 * Settings for an entity search around a position, by default that of the selected entity. One
 * entity is wanted unless Cnt is raised, and it goes to Param1.
 */
namespace Skirmish.Battle;

public class FcSearchEntityCircleMeta
{
    public FsPosParam Pos = new() { Type = PosParamType.SelectedEntityPos };
    public FsLengthParam Radius = new();
    public FsLengthParam AnnulusWidth = new() { Len = 1_000_000 };
    public PhysicsLayer Mask;
    public bool CheckCollsion = true;
    public bool CheckSelection;
    public FsParamIndex Src;
    public FsParamIndex Ignore = FsParamIndex.Invalid;
    public TargetFilterRes[] Filter = [];
    public int Cnt = 1;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
    public FsParamIndex CntStoreIndex = FsParamIndex.Invalid;
}
