namespace Skirmish.Client;

/// <content>Whether the entity is near the picture, and whether the camp that is watched sees it.</content>
public sealed partial class EntityPerformerCtrl
{
    public AreaDivision.CellInfo? Cell { get; set; }
    AreaDivision.ICellStateMonitor? AreaDivision.ICellStateMonitor.Next { get; set; }
    AreaDivision.ICellStateMonitor? AreaDivision.ICellStateMonitor.Prev { get; set; }

    /// <summary>Its cell of the map is on, so it is updated in every drawn frame.</summary>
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

    /// <summary>The next drawn frame asks the battle whether the entity is seen.</summary>
    public void OnEntityStateChange() { }

    /// <summary>Decides anew whether the camp that is watched sees the entity, and puts it where it is by now.</summary>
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
