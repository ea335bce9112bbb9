namespace Skirmish.Battle;

/// <summary>The path and the death functions of a single monster.</summary>
public class MonsterDynData : DynMeta
{
    public uint PathId;
    public CampGridPath[] CampPaths = [];
    public FunctionRes[] DieFn = [];
}
