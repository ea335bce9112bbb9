namespace Skirmish.Battle;

/// <summary>Waits until one of some targets fits a filter, or all of them do.</summary>
[ResMeta(typeof(FcWaitConditionMeta))]
public sealed class FcWaitCondition : WaitClip<FcWaitCondition, FcWaitConditionMeta>
{
    public override void OnUpdate(int timeMs) => Check();

    protected override void Begin() => Check();

    private void Check()
    {
        if (IsWaiting && Holds())
            Succeed();
    }

    // The first target that decides is the last one asked.
    private bool Holds()
    {
        var source = Meta.Source.GetEntity(Param);
        var count = Meta.Cnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            if (TargetFilter.Check(Meta.Cond, Context, source, Meta.Target.GetEntity(Param, i)) == Meta.Any)
                return Meta.Any;
        }

        return !Meta.Any;
    }
}

public class FcWaitConditionMeta : WaitClipMeta
{
    public FsParamIndex Source;
    public FsParamIndex Target = FsParamIndex.Param1;
    public FsIntParam Cnt = new() { Int = 1 };
    public bool Any = true;
    public TargetFilterRes[] Cond = [];
}
