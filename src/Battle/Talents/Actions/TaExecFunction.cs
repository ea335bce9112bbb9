namespace Skirmish.Battle;

/// <summary>Does something to the unit once.</summary>
[ResMeta(typeof(TaExecFunctionMeta))]
public sealed class TaExecFunction : TalentAction<TaExecFunctionMeta>
{
    public override void Warmup(TalentActionRes res, uint skinId) =>
        Warmupper.WarmupFunction(((TaExecFunctionMeta)res.Meta!).Fns, skinId);

    protected override void OnInitialize() => FunctionManager.ExecFunction(Meta.Fns, Entity.GameContext, Entity, Entity);
}

public class TaExecFunctionMeta
{
    public FunctionRes[] Fns = [];
}
