namespace Skirmish.Battle;

/// <summary>Reduces the health of a unit, ignoring shields and modifiers.</summary>
[ResMeta(typeof(FnReduceHpMeta))]
public sealed class FnReduceHp : HpFunction<FnReduceHpMeta>
{
    protected override void Apply(FnReduceHpMeta meta, ComGameUnit unit, long amount, Entity? source) =>
        unit.ReduceHp(amount, meta.CanKill, source);
}

public class FnReduceHpMeta : HpFunctionMeta
{
    public bool CanKill = true;
}
