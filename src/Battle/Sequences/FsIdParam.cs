namespace Skirmish.Battle;

/// <summary>The id of a record: fixed, from the blackboard, or that of an entity.</summary>
public partial class FsIdParam
{
    public IdParamType Type = IdParamType.FixedId;
    public FsParamIndex Index1;
    public uint Id;

    public uint GetId(FsParam p, int idx = 0) => throw new NotSupportedException("FsIdParam.GetId");
}
