namespace Skirmish.Battle;

/// <content>The route. Camp 1 uses the route in the record, camp 2 its mirror image.</content>
public partial class ComTwoWayEscortObject
{
    private DynMetaTwoEscortObject _route = new();
    private int _curPathIdx;

    /// <summary>The progress of the owner, from 0 to 1.</summary>
    public long CurrentRatio { get; private set; }

    // The speed changes with the progress.
    private long StepLength => FixedMath.FixLerp(_route.StartSpeed, _route.EndSpeed, CurrentRatio) * FrameSynchr.MsPerFrame / 1000;

    public static Vector2d GridToPos(IntVec2 cell) => ComEscortObject.GridToPos(cell);

    /// <summary>The cells from the object to the end of the camp's route. The caller must recycle the list.</summary>
    public GridPath GetGridPath(uint campId)
    {
        GridPath? path = null;
        var isOwnedByEnemy = Owner != 0 && Owner != campId;
        for (var i = _route.Path.Length - 1; i >= (isOwnedByEnemy ? 0 : _curPathIdx); i--)
            AddFirst(ref path, ConvertPos(_route.Path[i], campId));

        if (isOwnedByEnemy)
        {
            AddFirst(ref path, CellOf(_route.Pos));
            for (var i = 0; i < _curPathIdx; i++)
                AddFirst(ref path, ConvertPos(_route.Path[i], Owner));
        }
        AddFirst(ref path, CellOf(Entity.Transform2D.Pos));
        return path!;
    }

    private void PushForward()
    {
        var arrived = Entity.Transform2D.MoveTowards(PosOf(_curPathIdx), StepLength);
        RefreshRatio();
        if (!arrived)
            return;

        _curPathIdx++;
        PathUpdateCallback.Raise();
    }

    private void PushBack()
    {
        var arrived = Entity.Transform2D.MoveTowards(PosOf(_curPathIdx - 1), StepLength);
        RefreshRatio();
        if (!arrived)
            return;

        if (_curPathIdx < 1)
            SetOwner(0);
        else
            _curPathIdx--;
        PathUpdateCallback.Raise();
    }

    private Vector2d PosOf(int idx) => idx < 0 ? _route.Pos : GridToPos(ConvertPos(_route.Path[idx], Owner));

    /// <summary>Converts a cell of the route in the record to that of the camp's route.</summary>
    private IntVec2 ConvertPos(IntVec2 cell, uint camp)
    {
        if (camp <= 1)
            return cell;

        return new(
            _route.XSymmetric ? (int)(_route.Pos.x / FixedMath.Half) - 1 - cell.x : cell.x,
            _route.YSymmetric ? (int)(_route.Pos.y / FixedMath.Half) - 1 - cell.y : cell.y);
    }

    private void RefreshRatio()
    {
        var (totalLength, coveredLength) = (0L, 0L);
        for (var i = 0; i < _route.Path.Length; i++)
        {
            var length = PosOf(i - 1).Distance(PosOf(i));
            totalLength += length;
            if (i <= _curPathIdx)
                coveredLength += length;
            if (i == _curPathIdx)
                coveredLength -= Entity.Transform2D.Pos.Distance(PosOf(i));
        }
        CurrentRatio = FixedMath.FixDiv(coveredLength, totalLength);
    }

    private static IntVec2 CellOf(Vector2d pos) => new((int)(pos.x / FixedMath.One), (int)(pos.y / FixedMath.One));

    private static void AddFirst(ref GridPath? path, IntVec2 cell) => GridPath.AddFirst(ref path, cell.x, cell.y);
}
