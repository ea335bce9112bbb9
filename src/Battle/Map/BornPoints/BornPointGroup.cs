namespace Skirmish.Battle;

/// <summary>Spawn areas that are enabled and locked together.</summary>
public class BornPointGroup
{
    private GameContext _context = null!;

    public uint GroupId { get; private set; }
    public List<BornPoint> BornPoints { get; } = [];

    public void Initialize(GameContext context, uint groupId)
    {
        _context = context;
        GroupId = groupId;
        BornPoints.Clear();
    }

    public void Uninitialize()
    {
        foreach (var point in BornPoints)
            point.Uninitialize();

        BornPoints.Clear();
        GroupId = 0;
        _context = null!;
    }

    /// <summary>Null if the shape is unknown.</summary>
    public BornPoint? AddBornPoint(BornPointInfo info, uint themeId)
    {
        BornPoint? point = info.Shape switch
        {
            BornPointShape.Rect => new BornPointRect(),
            BornPointShape.Circle => new BornPointCircle(),
            _ => null,
        };
        if (point == null)
            return null;

        point.Initialize(_context, info, themeId);
        BornPoints.Add(point);
        return point;
    }

    /// <summary>The first spawn area of the camp with this id.</summary>
    public BornPoint? GetBornPoint(uint id)
    {
        foreach (var point in BornPoints)
        {
            if (point.Info.Id == id)
                return point;
        }

        return null;
    }

    public void SetEnable(bool enable)
    {
        foreach (var point in BornPoints)
            point.Enabled = enable;
    }

    public void SetLock(bool locked)
    {
        foreach (var point in BornPoints)
            point.Locked = locked;
    }

    public void UpdateFrame()
    {
        foreach (var point in BornPoints)
            point.UpdateFrame();
    }

    public void PostUpdateFrame()
    {
        foreach (var point in BornPoints)
            point.PostUpdateFrame();
    }
}
