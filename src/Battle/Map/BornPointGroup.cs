namespace Skirmish.Battle;

/// <summary>Born points that are switched together.</summary>
public class BornPointGroup
{
    public uint GroupId { get; private set; }
    public List<BornPoint> BornPoints { get; } = [];

    public void Initialize(GameContext context, uint groupId) => throw new NotSupportedException("BornPointGroup.Initialize");
    public void Uninitialize() => throw new NotSupportedException("BornPointGroup.Uninitialize");

    /// <summary>None for an unknown shape.</summary>
    public BornPoint? AddBornPoint(BornPointInfo info, uint themeId) => throw new NotSupportedException("BornPointGroup.AddBornPoint");

    /// <summary>The first born point of the camp.</summary>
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
