namespace Skirmish.Battle;

/// <summary>Stores the living role entities of some teams, in the order of their players.</summary>
[ResMeta(typeof(FcGetRolesEntityMeta))]
public sealed class FcGetRolesEntity : FunctionClipTick<FcGetRolesEntity, FcGetRolesEntityMeta>
{
    public override void OnTick()
    {
        if (Meta.StoreIndex == FsParamIndex.Invalid || Meta.EnterIndex.GetEntity(Param) is not { } source)
            return;

        var count = 0;
        foreach (var player in Context.PlayerMgr.PlayerList)
        {
            if (player.RoleEntity is { Unit.IsAlive: true } role && GameCommon.Check(Meta.TargetCamp, source, role))
                Param.SetEntity((int)Meta.StoreIndex + count++, role);
        }

        Param.SetLong((int)Meta.CntStoreIndex, count);
    }
}

public class FcGetRolesEntityMeta : FunctionClipTickMeta
{
    /// <summary>The entity that determines which teams are friendly or hostile.</summary>
    public FsParamIndex EnterIndex;
    public CampTypeMask TargetCamp = CampTypeMask.AllCamp;
    public FsParamIndex StoreIndex;
    public FsParamIndex CntStoreIndex = FsParamIndex.Invalid;
}
