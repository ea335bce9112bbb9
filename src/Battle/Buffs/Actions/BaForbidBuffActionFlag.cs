namespace Skirmish.Battle;

/// <summary>Stops the actions of removable buffs that have one of these flags, and prevents new buffs from starting such actions.</summary>
[ResMeta(typeof(BaForbidBuffActionFlagMeta))]
public sealed class BaForbidBuffActionFlag : BuffAction<BaForbidBuffActionFlagMeta>
{
    protected override void OnStart() => Owner.Buff.AddForbid(Meta.Flag);
    protected override void OnStop() => Owner.Buff.RemoveForbid(Meta.Flag);
}

public class BaForbidBuffActionFlagMeta
{
    public BuffActionFlag Flag = BuffActionFlag.Ctrl;
}
