namespace Skirmish.Battle;

/// <summary>Checks if the target has had a buff for at least this time.</summary>
[ResMeta(typeof(FnCheckBuffTimeMeta))]
public sealed class FnCheckBuffTime : ConditionFunction<FnCheckBuffTimeMeta>
{
    protected override bool? Evaluate(FnCheckBuffTimeMeta meta, GameContext context, Entity? executor, Entity? target) =>
        target?.Unit == null ? null : target.Buff.GetBuff(meta.BuffId)?.LastTimeMs >= meta.TimeMs;
}

public class FnCheckBuffTimeMeta : IConditionFunctionMeta
{
    [ResId(typeof(BuffRes))] public uint BuffId;
    public int TimeMs = 1000;
    public FunctionRes[] GeFuncs = [];

    /// <summary>Also runs if the target does not have the buff.</summary>
    public FunctionRes[] LFuncs = [];

    FunctionRes[] IConditionFunctionMeta.Then => GeFuncs;
    FunctionRes[] IConditionFunctionMeta.Else => LFuncs;
}
