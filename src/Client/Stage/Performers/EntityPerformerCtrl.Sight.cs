namespace Skirmish.Client;

/// <content>Determines whether the entity is near the visible area, and whether the followed player's side can see it.</content>
public sealed partial class EntityPerformerCtrl
{
    public AreaDivision.CellInfo? Cell { get; set; }
    AreaDivision.ICellStateMonitor? AreaDivision.ICellStateMonitor.Next { get; set; }
    AreaDivision.ICellStateMonitor? AreaDivision.ICellStateMonitor.Prev { get; set; }

    /// <summary>
    /// True if the entity is near the camera, that is, in an active cell of the <see cref="AreaDivision"/>. It is then updated every frame.
    /// </summary>
    public bool IsActive
    {
        get;
        private set
        {
            if (field == value)
                return;

            field = value;
            if (value)
                Activate();
            else
                GameStuff.RemovePresentationUpdator(this);
        }
    }

    public bool IsVisable { get; private set; }
    public bool IsActiveAndVisable => IsActive && IsVisable;

    public void OnCellStateChange(bool state) => IsActive = state;

    /// <summary>Nothing to do: visibility is checked every frame.</summary>
    public void OnEntityStateChange() { }

    /// <summary>Updates the visibility, and moves the entity to its current position without interpolation.</summary>
    public void ForceRefreshVisiability()
    {
        if (IsActive)
            SetVisable(IsSeenNow);
        Snap();
    }

    private bool IsSeenNow => Entity!.IsVisableForCamp(GameStuff.LockCamp);

    private void Activate()
    {
        SetVisable(IsSeenNow);
        Snap();
        GameStuff.AddPresentationUpdator(this);
    }

    private void SetVisable(bool visable)
    {
        if (IsVisable == visable)
            return;

        IsVisable = visable;
        _root.SetLayer(visable ? Layers.Default : Layers.Hidden);
        if (visable || Entity == GameStuff.LockEntity)
            Snap();
    }

    private void SetParentCell(AreaDivision.CellInfo? cell)
    {
        if (cell == Cell)
            return;

        Cell?.RemoveMonitor(this);
        _root.SetParent(cell == null ? GameStuff.DynRoot : cell.Root);
        cell?.AddMonitor(this);
        if (cell != null)
            IsActive = cell.IsActive;
    }
}
