namespace Skirmish.Battle;

/// <summary>Stores the progress of a talent's task. 0 if the talent was not chosen.</summary>
[ResMeta(typeof(FcGetTalentTaskProcessMeta))]
public sealed class FcGetTalentTaskProcess : FunctionClipTick<FcGetTalentTaskProcess, FcGetTalentTaskProcessMeta>
{
    public override void OnTick()
    {
        if (Meta.Ent.GetEntity(Param)?.Talent is not { } talent)
            return;

        var task = talent.GetTask(Meta.Lvl, Meta.Opt);
        Param.SetLong((int)Meta.StoreIndex, (Meta.Ratio ? task?.CurProgressRatio : task?.CurPrgress) ?? 0);
    }
}

public class FcGetTalentTaskProcessMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public int Lvl = 1;
    public int Opt;

    /// <summary>Stores the fraction instead of the count.</summary>
    public bool Ratio;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
}
