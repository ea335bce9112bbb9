namespace Skirmish.Battle;

public class TalentTaskRes : SerializableMeta
{
    public bool ResetOnDeath;
    public int TotalProgress = 10;
    public int ShowUnit = 1;
    public TalentActionRes[] Acts = [];
    public TalentActionRes[] FinishActs = [];

    public override Type TypeKey => typeof(TalentTask);

    public override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);
}
