namespace Skirmish.Battle;

/// <summary>Disables some categories of buff actions on entities while the clip runs. Only affects removable buffs.</summary>
[ResMeta(typeof(FcForbidBuffActionFlagMeta))]
public sealed class FcForbidBuffActionFlag : FunctionClip<FcForbidBuffActionFlag, FcForbidBuffActionFlagMeta>
{
    public override void OnStart()
    {
        foreach (var entity in Meta.OwnerIndex.GetEntities(Param, Meta.Cnt))
            entity.Buff.AddForbid(Meta.Flag);
    }

    public override void OnStop()
    {
        foreach (var entity in Meta.OwnerIndex.GetEntities(Param, Meta.Cnt))
            entity.Buff.RemoveForbid(Meta.Flag);
    }
}

public class FcForbidBuffActionFlagMeta
{
    public FsParamIndex OwnerIndex;
    public FsIntParam Cnt = new() { Int = 1 };
    public BuffActionFlag Flag = BuffActionFlag.Ctrl;
}
