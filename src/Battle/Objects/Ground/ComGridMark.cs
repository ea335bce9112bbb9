/*
 * Keeps a rectangle of map cells marked while this component and the one it is bound to are both
 * enabled. The bound component's state callback, OnEnable and OnDisable all go through MarkValid,
 * which touches the map only when the value changes. When the entity moves to other cells, the
 * marks are taken off the old rectangle and put on the new one, so additions and removals stay
 * paired.
 */
namespace Skirmish.Battle;

/// <summary>
/// Marks the cells under its entity, for example as blocked, while another component of the entity is enabled. The marks move with the
/// entity.
/// </summary>
[ResMeta(typeof(ResMetaGridMark))]
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComGridMark : ComBase<ResMetaGridMark>
{
    private readonly Action<bool> _onBindComStateChange;
    private readonly Action _onTransformChange;
    private ComBase? _com;
    private (int Sx, int Sy, int Ex, int Ey) _cells;

    public ComGridMark()
    {
        _onBindComStateChange = valid => MarkValid = valid;
        _onTransformChange = OnTransformChange;
    }

    /// <summary>
    /// Setting the same value twice does nothing. Since marks are counted, a second Mark(true)
    /// would leave one behind after the removal.
    /// </summary>
    private bool MarkValid
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Mark(value);
        }
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _com = Entity.GetComponent(Meta.ComType);
        _cells = GetCells();
        Entity.Physics2D!.TransformChangeCallback += _onTransformChange;
    }

    protected override void OnUninitialize()
    {
        Entity.Physics2D!.TransformChangeCallback -= _onTransformChange;
        _com = null;
    }

    protected override void OnEnable()
    {
        _com?.StateChangeCallback += _onBindComStateChange;
        // A missing component counts as enabled, because the pattern only rejects one that exists
        // and is disabled.
        MarkValid = _com is not { Enabled: false };
    }

    protected override void OnDisable()
    {
        MarkValid = false;
        _com?.StateChangeCallback -= _onBindComStateChange;
    }

    private void OnTransformChange()
    {
        var cells = GetCells();
        if (cells == _cells)
            return;

        // Must run before _cells changes, or the cells left behind would keep their marks.
        if (MarkValid)
            Mark(false);

        // Also updated while unmarked, so that a later Mark(true) uses the current position.
        _cells = cells;
        if (MarkValid)
            Mark(true);
    }

    // The box is centred on the entity's position, even if the collider has an offset.
    private (int Sx, int Sy, int Ex, int Ey) GetCells()
    {
        // Example: a box 2 wide at x = 5 with Ext 0.5 reaches from 3.5 to 6.5, which is rounded
        // outwards to 3 and 7.
        var box = Entity.Physics2D!.MainCollider.Aabb;
        var size = box.Max - box.Min;
        var min = Entity.Transform2D.Pos - size / 2;
        var max = min + size;
        return (
            FixedMath.FixFloorToInt(min.x - Meta.Ext), FixedMath.FixFloorToInt(min.y - Meta.Ext),
            FixedMath.FixCeilToInt(max.x + Meta.Ext), FixedMath.FixCeilToInt(max.y + Meta.Ext));
    }

    /// <summary>Marks are counted, so that removing one does not affect those of other entities.</summary>
    private void Mark(bool add)
    {
        foreach (var grid in Entity.GameContext.Map.GetRect(_cells.Sx, _cells.Sy, _cells.Ex, _cells.Ey))
        {
            if (add)
                AddMark(grid);
            else
                RemoveMark(grid);
        }
    }

    /// <summary>
    /// Ground goes into the cell's physics mask, other types into its marks. RemoveMark must choose
    /// in the same way.
    /// </summary>
    private void AddMark(MapGrid grid)
    {
        if (Meta.Type == GridMarkType.Ground)
            grid.AddMask(PhysicsLayer.Ground);
        else
            grid.AddMark(Meta.Type);
    }

    private void RemoveMark(MapGrid grid)
    {
        if (Meta.Type == GridMarkType.Ground)
            grid.RemoveMask(PhysicsLayer.Ground);
        else
            grid.RemoveMark(Meta.Type);
    }
}
