namespace Skirmish.Battle;

/// <summary>Reduces hit points directly, ignoring shields and modifiers.</summary>
[ResMeta(typeof(FcReduceHpMeta))]
public sealed class FcReduceHp : HpClip<FcReduceHp, FcReduceHpMeta>
{
    protected override void Apply(ComGameUnit unit, long amount, Entity? source) => unit.ReduceHp(amount, Meta.CanKill, source);
}

public class FcReduceHpMeta : HpClipMeta
{
    public bool CanKill = true;
}
