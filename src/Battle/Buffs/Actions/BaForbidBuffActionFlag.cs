namespace Skirmish.Battle;

/// <summary>Keeps removable buffs from doing things of some categories.</summary>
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
