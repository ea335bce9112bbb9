namespace Skirmish.Battle;

/// <content>What the unit sees, for its camp and for itself.</content>
public partial class ComGameUnit
{
    private readonly CampViewFieldItem _viewSource = new();
    private CampViewField? _viewField;
    private readonly List<IViewFilter> _viewFilters = new(InitialCapacity.Small);

    /// <summary>Whether the unit is a source of vision, for the camp that it belongs to at the time.</summary>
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

    /// <summary>Called when its entity has changed sides: from now on the new one sees with it.</summary>
    public void SeeForNewCamp()
    {
        if (!HasView)
            return;

        HasView = false;
        HasView = true;
    }

    /// <summary>Each filter may keep the unit from seeing a place, whatever its camp sees.</summary>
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
