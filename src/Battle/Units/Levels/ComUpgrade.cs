namespace Skirmish.Battle;

/// <summary>The level of an entity. Each kind decides what raises it.</summary>
[ResMeta(typeof(ResUpgrade))]
public abstract class ComUpgrade : ComBase
{
    public Action<ComUpgrade>? UpgradeCallback;

    public int Level
    {
        get => throw new NotSupportedException("ComUpgrade.Level");
        set => throw new NotSupportedException("ComUpgrade.Level");
    }
    public virtual int MaxLevel => throw new NotSupportedException("ComUpgrade.MaxLevel");

    protected virtual void OnChangeLevel(int oldLevel, int newLevel) => throw new NotSupportedException("ComUpgrade.OnChangeLevel");
}
