namespace Skirmish.Battle;

/// <summary>Something that a talent counts. Deriving a class is enough to add a kind; <c>[ResMeta]</c> names its record.</summary>
[TypeRegister(typeof(TalentTask), true)]
public abstract class TalentTask
{
    public Action<TalentTask>? ProgressChangeCallback;

    public Entity Entity { get; private set; } = null!;
    public ComTalent Talent { get; private set; } = null!;
    public TalentTaskRes Res { get; protected set; } = null!;
    public int Level { get; private set; }
    public int OptionIndex { get; private set; }
    public int CurPrgress { get; protected set; }
    public int TotalProgress => Res.TotalProgress;
    public long CurProgressRatio => TotalProgress < 1 ? 0 : CurPrgress * FixedMath.One / TotalProgress;
    public bool Finished => CurPrgress >= TotalProgress;

    public void Initialize(ComTalent talent, int lvl, int opt, TalentTaskRes res) => throw new NotSupportedException("TalentTask.Initialize");
    public void Uninitalize() => throw new NotSupportedException("TalentTask.Uninitalize");
    public void IncProgress(int inc) => throw new NotSupportedException("TalentTask.IncProgress");
    public void Reset() => throw new NotSupportedException("TalentTask.Reset");

    public virtual void Warmup(TalentTaskRes res, uint skinId) => throw new NotSupportedException("TalentTask.Warmup");

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }

    protected virtual void OnDeath(ComGameUnit unit, Entity? death) => Reset();
}
