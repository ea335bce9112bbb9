namespace Skirmish.Battle;

/// <summary>Waits until any or all of the targets match a filter.</summary>
[ResMeta(typeof(FcWaitConditionMeta))]
public sealed class FcWaitCondition : WaitClip<FcWaitCondition, FcWaitConditionMeta>
{
    public override void OnUpdate(int timeMs) => Check();

    protected override void StartWaiting() => Check();

    private void Check()
    {
        if (IsWaiting && IsConditionMet())
            Succeed();
    }

    // Stops at the first target that decides the result.
    private bool IsConditionMet()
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
