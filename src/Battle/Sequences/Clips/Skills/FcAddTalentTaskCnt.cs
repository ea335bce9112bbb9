/*
 * Reads one value per tick and adds it to the task that Lvl and Opt select, for each of the target
 * entities.
 */
namespace Skirmish.Battle;

/// <summary>Adds progress to the task of a talent.</summary>
[ResMeta(typeof(FcAddTalentTaskCntMeta))]
public sealed class FcAddTalentTaskCnt : FunctionClipTick<FcAddTalentTaskCnt, FcAddTalentTaskCntMeta>
{
    public override void OnTick()
    {
        var value = Meta.Value.GetInt(Param);
        // Entities without talents or without a matching task are skipped, and the others still
        // get their progress.
        foreach (var entity in Meta.Target.GetEntities(Param, Meta.Cnt))
            entity.Talent?.GetTask(Meta.Lvl, Meta.Opt)?.IncProgress(value);
    }
}

public class FcAddTalentTaskCntMeta : FunctionClipTickMeta
{
    public FsParamIndex Target;
    public FsIntParam Cnt = new() { Int = 1 };
    public int Lvl = 1;
    public int Opt;
    public FsIntParam Value = new() { Int = 1 };
}
