namespace Skirmish.Battle;

/// <content>The units of the battle, and events about them.</content>
public partial class GameContext
{
    public Action<ComGameUnit>? UnitAddCallback;
    public Action<ComGameUnit>? UnitRemoveCallback;

    /// <summary>Raised by a unit when it dies, with the entity that caused the death.</summary>
    public Action<ComGameUnit, Entity?>? UnitDeathCallback;

    public virtual void AddGameUnit(ComGameUnit unit)
    {
        GameUnitList.Add(unit);
        UnitAddCallback.Raise(unit);
    }

    /// <summary>The last unit takes the free index.</summary>
    public virtual void RemoveGameUnit(ComGameUnit unit)
    {
        GameUnitList.FastRemove(unit);
        UnitRemoveCallback.Raise(unit);
    }
}
