namespace Skirmish.Battle;

/// <summary>Runs functions on the unit once.</summary>
[ResMeta(typeof(TaExecFunctionMeta))]
public sealed class TaExecFunction : TalentAction<TaExecFunctionMeta>
{
    protected override void Warmup(TaExecFunctionMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Fns, skinId);

    protected override void OnInitialize() => FunctionManager.ExecFunction(Meta.Fns, Entity.GameContext, Entity, Entity);
}

public class TaExecFunctionMeta
{
    public FunctionRes[] Fns = [];
}
