namespace Skirmish.Battle;

/// <content>The living units and the events about them.</content>
public partial class GameContext
{
    public Action<ComGameUnit>? UnitAddCallback;
    public Action<ComGameUnit>? UnitRemoveCallback;

    /// <summary>The dead unit and the entity that caused it; raised by the unit.</summary>
    public Action<ComGameUnit, Entity?>? UnitDeathCallback;

    public virtual void AddGameUnit(ComGameUnit unit)
    {
        GameUnitList.Add(unit);
        UnitAddCallback.Raise(unit);
    }

    /// <summary>The last unit takes the free place.</summary>
    public virtual void RemoveGameUnit(ComGameUnit unit)
    {
        GameUnitList.FastRemove(unit);
        UnitRemoveCallback.Raise(unit);
    }
}
