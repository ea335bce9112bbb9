namespace Skirmish.Battle;

/// <summary>Adds charges to a skill, once or at an interval.</summary>
[ResMeta(typeof(FcIncSkillStoreMeta))]
public sealed class FcIncSkillStore : FunctionClip<FcIncSkillStore, FcIncSkillStoreMeta>
{
    private int _accTimeMs;

    public override void OnStart()
    {
        _accTimeMs = 0;
        if (Meta.ExecIntervalMs == 0)
            AddCharges();
    }

    public override void OnUpdate(int timeMs)
    {
        if (Meta.ExecIntervalMs < 1)
            return;

        for (_accTimeMs += FrameMs; _accTimeMs >= Meta.ExecIntervalMs; _accTimeMs -= Meta.ExecIntervalMs)
            AddCharges();
    }

    private void AddCharges() => Meta.SkillIdx.GetObject<Skill>(Param)?.IncStoreCount(Meta.IncCount);
}

public class FcIncSkillStoreMeta
{
    public FsParamIndex SkillIdx;
    public int IncCount = 1;

    /// <summary>0 for once. Measured in battle time, regardless of the sequence's speed.</summary>
    public int ExecIntervalMs;
}
