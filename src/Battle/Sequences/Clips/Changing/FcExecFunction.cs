/*
 * Looks up the executor once per tick, then runs the whole Fns list on each selected target,
 * together with the sequence's FnExtInfo. An empty executor slot does not stop the run; null is
 * then passed as the executor.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions on each target.</summary>
[ResMeta(typeof(FcExecFunctionMeta))]
public sealed class FcExecFunction : FunctionClipTick<FcExecFunction, FcExecFunctionMeta>
{
    public override void OnTick()
    {
        var executor = Meta.Executer.GetEntity(Param);
        foreach (var target in Meta.Target.GetEntities(Param, Meta.Cnt))
            FunctionManager.ExecFunctionExt(Meta.Fns, Sequnece.FnExtInfo, Context, executor, target);
    }

    protected override void Warmup(FcExecFunctionMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Fns, skinId);
}

public class FcExecFunctionMeta : FunctionClipTickMeta
{
    public FsParamIndex Executer;
    public FsParamIndex Target = FsParamIndex.Param1;
    public FsIntParam Cnt = new() { Int = 1 };
    public FunctionRes[] Fns = [];
}
