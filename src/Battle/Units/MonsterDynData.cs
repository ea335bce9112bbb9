namespace Skirmish.Battle;

/// <summary>Where one monster walks and what happens when it dies.</summary>
public class MonsterDynData : DynMeta
{
    public uint PathId;
    public CampGridPath[] CampPaths = [];
    public FunctionRes[] DieFn = [];
}
