namespace Skirmish.Battle;

/// <summary>Runs an action at its end.</summary>
[ResMeta(typeof(FcWaitMeta))]
public sealed class FcWait : FunctionClip<FcWait, FcWaitMeta>
{
    public override void OnStop() => Meta.Action.DoAction(this);
    protected override void Warmup(FcWaitMeta meta, uint skinId) => meta.Action.Warmup(skinId);
}

public class FcWaitMeta
{
    public FsAction Action = new();
}
