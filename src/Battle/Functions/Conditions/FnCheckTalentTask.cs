namespace Skirmish.Battle;

/// <summary>Runs what is meant for the progress of a talent's task.</summary>
[ResMeta(typeof(FnCheckTalentTaskMeta))]
public sealed class FnCheckTalentTask : Function<FnCheckTalentTaskMeta>
{
    protected override bool Exec(FnCheckTalentTaskMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var task = GameCommon.GetEntity(meta.Tgt, executor, target)?.Talent?.GetTask(meta.Level, meta.Opt);

        // The last step comes first.
        for (var i = meta.OptFns.Length - 1; i >= 0 && task != null; i--)
        {
            if (!meta.OptFns[i].Covers(task))
                continue;

            FunctionManager.ExecFunction(meta.OptFns[i].Fns, context, executor, target);
            if (!meta.DoAll)
                return true;
        }

        return FunctionManager.ExecFunction(meta.DefFns, context, executor, target);
    }

    protected override void Warmup(FnCheckTalentTaskMeta meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.DefFns, skinId);
        foreach (var option in meta.OptFns)
            Warmupper.WarmupFunction(option.Fns, skinId);
    }
}

public class FnCheckTalentTaskMeta
{
    public EntitySelection Tgt = EntitySelection.ExecuterOwner;
    public int Level = 1;
    public int Opt;

    /// <summary>Runs every step that the task has not passed, and the default list after them.</summary>
    public bool DoAll;
    public TalentTaskProcessFunction[] OptFns = [];

    /// <summary>Past all steps, and without a task.</summary>
    public FunctionRes[] DefFns = [];
}

public class TalentTaskProcessFunction
{
    /// <summary>The value is a share of the whole task, not a count.</summary>
    public bool Ratio = true;
    public long Value;
    public FunctionRes[] Fns = [];

    /// <summary>The task has not gone further than this step.</summary>
    public bool Covers(TalentTask task) =>
        Ratio ? Value >= task.CurProgressRatio : Value / FixedMath.One >= task.CurPrgress;
}
