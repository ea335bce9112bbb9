namespace Skirmish.Battle;

/// <content>The vision of the unit and of its team.</content>
public partial class ComGameUnit
{
    private readonly CampViewFieldItem _viewSource = new();
    private CampViewField? _viewField;
    private readonly List<IViewFilter> _viewFilters = new(InitialCapacity.Small);

    /// <summary>True if the unit's team sees what the unit sees.</summary>
    public bool HasView
    {
        get => _viewField != null;
        set
        {
            if (value == HasView)
                return;

            if (value)
            {
                _viewField = Entity.GameContext.Map.GetViewField(Entity.CampId);
                _viewField.AddItem(_viewSource);
            }
            else
            {
                _viewField!.RemoveItem(_viewSource);
                _viewField = null;
            }
        }
    }

    /// <summary>Called when the entity has changed its team. Moves the vision to the new one.</summary>
    public void RefreshViewCamp()
    {
        if (!HasView)
            return;

        HasView = false;
        HasView = true;
    }

    /// <summary>A filter can hide positions from the unit, even if its team sees them.</summary>
    public void AddViewFilter(IViewFilter filter) => _viewFilters.Add(filter);
    public void RemoveViewFilter(IViewFilter filter) => _viewFilters.Remove(filter);

    public virtual bool CheckInView(Vector2d pos)
    {
        foreach (var filter in _viewFilters)
        {
            if (!filter.CheckInView(pos))
                return false;
        }

        return true;
    }

    private void ResetView()
    {
        _viewSource.Trans = Entity.Transform2D;
        _viewSource.Radius = FixedMath.FixRoundToInt(UnitMeta.ViewDistance);
        _viewFilters.Clear();
    }
}
