namespace Skirmish.Battle;

public class TalentTaskRes : KindRes<TalentTask>
{
    public bool ResetOnDeath;
    public int TotalProgress = 10;

    /// <summary>The displayed progress is divided by this number.</summary>
    [Range(1, int.MaxValue)] public int ShowUnit = 1;
    public TalentActionRes[] Acts = [];
    public TalentActionRes[] FinishActs = [];

    /// <summary>Most talents have no task.</summary>
    public override bool MayBeEmpty => true;
}
