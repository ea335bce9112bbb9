namespace Skirmish.Battle;

/// <summary>Changes an attribute by a fixed fraction of its base value per stack.</summary>
public abstract class StackCrystal<TMeta> : Crystal<TMeta>
    where TMeta : class
{
    public override CrystalState State => Stacks != 0 ? CrystalState.Active : CrystalState.Inactive;
    public override int StateLvl => Stacks;

    protected int Stacks { get; private set; }
    protected abstract (AttrType Type, long PerStack) Change { get; }

    /// <summary>0 for no limit.</summary>
    protected virtual int MaxStacks => 0;

    protected void SetLevel(int lvl)
    {
        if (MaxStacks > 0)
            lvl = Math.Min(lvl, MaxStacks);
        if (lvl == Stacks)
            return;

        Apply(inv: true);
        Stacks = lvl;
        Apply(inv: false);
        OnLevelChange();
    }

    /// <summary>Sets the number of stacks without changing the attribute.</summary>
    protected void StoreStacks(int lvl) => Stacks = lvl;

    protected virtual void OnLevelChange()
    {
    }

    private void Apply(bool inv)
    {
        if (Stacks != 0)
            Entity!.Attr.ChangeAttr(Change.Type, AttrParam.AddRatio1, Change.PerStack * Stacks, Entity, inv);
    }
}
