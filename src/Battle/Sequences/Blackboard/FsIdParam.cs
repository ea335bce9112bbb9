namespace Skirmish.Battle;

/// <summary>The record id of an entity: constant, from the blackboard, or of an existing entity.</summary>
public class FsIdParam
{
    public IdParamType Type = IdParamType.FixedId;
    public FsParamIndex Index1;
    [ResId(typeof(EntityRes))] public uint Id;

    public uint GetId(FsParam p, int idx = 0) => Type switch
    {
        IdParamType.FixedId => Id,
        IdParamType.SelectedLong => (uint)p.GetLong((int)Index1 + idx, Id),
        IdParamType.SelectedEntityResId => p.GetEntity((int)Index1 + idx)?.ResID ?? Id,
        _ => 0,
    };
}

public enum IdParamType
{
    None,
    FixedId,
    SelectedLong,
    SelectedEntityResId,
}
