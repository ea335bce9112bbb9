namespace Skirmish.Battle;

/// <summary>Runs different functions depending on the progress of a talent's task.</summary>
[ResMeta(typeof(FnCheckTalentTaskMeta))]
public sealed class FnCheckTalentTask : Function<FnCheckTalentTaskMeta>
{
    protected override bool Exec(FnCheckTalentTaskMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var task = GameCommon.GetEntity(meta.Tgt, executor, target)?.Talent?.GetTask(meta.Level, meta.Opt);

        // In reverse order, starting with the last step.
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

    /// <summary>Runs the functions of every step that the task has not exceeded, and then the default functions.</summary>
    public bool DoAll;
    public TalentTaskProcessFunction[] OptFns = [];

    /// <summary>For tasks beyond all steps, and if there is no task.</summary>
    public FunctionRes[] DefFns = [];
}

public class TalentTaskProcessFunction
{
    /// <summary>If true, the value is a fraction of the whole task. Otherwise it is a count.</summary>
    public bool Ratio = true;
    public long Value;
    public FunctionRes[] Fns = [];

    /// <summary>True if the task has not exceeded this step.</summary>
    public bool Covers(TalentTask task) =>
        Ratio ? Value >= task.CurProgressRatio : Value / FixedMath.One >= task.CurPrgress;
}
