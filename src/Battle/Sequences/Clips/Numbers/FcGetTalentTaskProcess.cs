namespace Skirmish.Battle;

/// <summary>Notes how far the task of a talent is: 0 for one that was not chosen.</summary>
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

    /// <summary>As a share of the whole, not as a count.</summary>
    public bool Ratio;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
}
