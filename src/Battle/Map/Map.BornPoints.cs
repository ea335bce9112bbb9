namespace Skirmish.Battle;

/// <content>Spawn areas. Their ids are those of the camps. Only the areas of the current group are used.</content>
public partial class Map
{
    private readonly Dictionary<uint, BornPointGroup> _bornPointGroups = [];

    public BornPointGroup? CurrentBornPointGroup { get; private set; }

    /// <summary>0 if there is no current group. Setting it disables the old group and enables the new one.</summary>
    public uint CurrentBornPointGroupId
    {
        get => CurrentBornPointGroup?.GroupId ?? 0;
        set
        {
            if (value == CurrentBornPointGroupId)
                return;

            CurrentBornPointGroup?.SetEnable(false);
            CurrentBornPointGroup = _bornPointGroups.GetValueOrDefault(value);
            CurrentBornPointGroup?.SetEnable(true);
        }
    }

    /// <summary>Creates the group if it does not exist.</summary>
    public BornPointGroup GetBornPointGroup(uint groupId)
    {
        if (_bornPointGroups.TryGetValue(groupId, out var group))
            return group;

        group = new BornPointGroup();
        group.Initialize(Context, groupId);
        _bornPointGroups.Add(groupId, group);
        return group;
    }

    public bool HasBornPoint(uint id) => GetBornPoint(id) != null;
    public BornPoint? GetBornPoint(uint id) => CurrentBornPointGroup?.GetBornPoint(id);
    public Vector2d GetBornPointCenter(uint id) => GetBornPoint(id)?.Info.Pos ?? Vector2d.Zero;

    /// <summary>A random position in the camp's spawn area. Any safe ground if the camp has none.</summary>
    public Vector2d GetBornPos(uint id) => GetBornPoint(id)?.GetRandomPos() ?? GetRandomPosOnGroundNoDanger();
    public Vector2d GetBornPos(uint groupId, uint id) =>
        GetBornPointGroup(groupId).GetBornPoint(id)?.GetRandomPos() ?? GetRandomPosOnGroundNoDanger();

    public bool IsInBornPoint(Entity ent)
    {
        if (CurrentBornPointGroup == null)
            return false;

        foreach (var point in CurrentBornPointGroup.BornPoints)
        {
            if (point.IsInBornPoint(ent.Transform2D.Pos))
                return true;
        }

        return false;
    }

    public bool IsInSelfBornPoint(Entity? ent) => ent != null && (GetBornPoint(ent.CampId)?.IsInBornPoint(ent.Transform2D.Pos) ?? false);

    /// <summary>Moves the entity out of all spawn areas.</summary>
    public void ComputeBornPointRepulse(Entity ent, TransformType tt)
    {
        if (CurrentBornPointGroup == null)
            return;

        var pos = ent.Transform2D.Pos;
        foreach (var point in CurrentBornPointGroup.BornPoints)
            pos = point.FindNearestOuterGround(pos);

        ent.Transform2D.SetPosition(pos, tt, null);
    }

    private void CreateBornPoints()
    {
        foreach (var info in Config.BornPoints)
        {
            var point = GetBornPointGroup(info.GroupId).AddBornPoint(info, Config.ThemeId);
            if (point is { ShowEntity: true })
                Context.EntityMgr.CreateEntity(new() { ResId = GameConfig.Instance.BornPointEntityResId, Pos = point.ShowEntityPos });
        }

        CurrentBornPointGroupId = 1;
    }

    private void DestroyBornPoints()
    {
        CurrentBornPointGroupId = 0;
        foreach (var group in _bornPointGroups.Values)
            group.Uninitialize();

        _bornPointGroups.Clear();
    }
}
