namespace Skirmish.Battle;

/// <summary>Applies an abnormity, a state such as "cannot move", to the owner while the buff lasts.</summary>
[ResMeta(typeof(BaAbnormityMeta))]
public sealed class BaAbnormity : BuffAction<BaAbnormityMeta>
{
    public override BuffActionFlag Flag => Meta.Type switch
    {
        EntityAbnormityType.ForbidMove => BuffActionFlag.Ctrl | BuffActionFlag.MoveLimit,
        EntityAbnormityType.ForbidAttack or EntityAbnormityType.ForbidSkill => BuffActionFlag.Ctrl,
        _ => 0,
    };

    protected override void OnStart() => Owner.Abnormity.Add(Meta.Type);
    protected override void OnStop() => Owner.Abnormity.Remove(Meta.Type);
}

public class BaAbnormityMeta
{
    public EntityAbnormityType Type;
}
