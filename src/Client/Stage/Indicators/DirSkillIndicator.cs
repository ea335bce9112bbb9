namespace Skirmish.Client;

/// <summary>Aims along a direction: a strip, a fan of them or a sector, as far as nothing stands in the way.</summary>
[ResourceConfig("AbRes/Indicator/DirSkillIndicator")]
public sealed class DirSkillIndicator : SkillIndicator<DirSkillIndicator>
{
    private const float ValidThresh = 0.1f;
    private const float LongestShown = 30;

    /// <summary>The template of the strips; empty for the usual one.</summary>
    public string ItemKey = "";

    /// <summary>Turned to the aim, with the strips below it.</summary>
    public SceneNode RotNode;
    public SceneNode DistanceAreaNode;
    public SceneNode DistanceNode;
    [Optional] public SceneNode? PosNode;
    public SceneNode RadiusNode;
    public SectorMesh Sector;

    private readonly List<SkillIndicatorDirItem> _quadList = [];

    // For skills that reach farther than the picture.
    private MiniMapItem? _minimapItem;

    // Where everything points, and what is sent: its length is that of the stick.
    private Vector2 _direction;
    private Vector2 _axis;

    /// <summary>Marks the point that is aimed at.</summary>
    public bool ShowAxisPos { get; set; }

    public override Vector2? CurrentAxis => _axis;

    public override Vector2? CurrentSelectPos =>
        BindSkill is { } skill ? skill.Entity.GetCurrentDisplayPos().Flat + _axis * Math.Max(0, skill.Distance) : null;

    protected override void Begin(Skill skill, Vector2 axis)
    {
        ShowAxisPos = false;
        if (PosNode)
            PosNode.SetActive(false);
        if (skill.Shows(DisplayFlag.ShowIndicatorInMiniMap) && UIBattle.ShownMiniMap is { } map)
            _minimapItem = map.AddItem(Color.White, MiniMapItemShape.Rect);
        DistanceAreaNode.SetActive(_minimapItem == null);
        RotNode.SetActive(!skill.Shows(DisplayFlag.HideIndicator));

        (_axis, _direction) = (axis, axis.Normalized());
        if (AutoSelect)
            AimAlone(skill);
        CreateStrips(skill);
    }

    protected override void End()
    {
        foreach (var strip in _quadList)
            strip.Destroy(usePool: true);
        _quadList.Clear();
        if (_minimapItem)
            _minimapItem.Active = false;
        _minimapItem = null;
    }

    protected override void Aim(Skill skill, Vector2 axis)
    {
        if (AutoSelect && (DragDist < ValidThresh || axis.Length() < ValidThresh))
            return;
        (_axis, _direction) = (axis, axis.Normalized());
    }

    protected override void Show(Skill skill)
    {
        RotNode.PointUpAlong(_direction);
        ShowReach(skill);
        SceneNode.Position = skill.Entity.GetCurrentDisplayPos() + skill.Height;
        ShowOnMap(skill);
        if (!PosNode)
            return;

        PosNode.SetActive(ShowAxisPos);
        PosNode.LocalPosition = new(_axis * RangeOf(skill), 0);
    }

    protected override bool TryGetParam(Skill skill, out uint param)
    {
        param = Pack(_axis);
        return true;
    }

    /// <summary>Until the player has dragged the stick: to the nearest enemy, or the way the owner goes.</summary>
    private void AimAlone(Skill skill)
    {
        var facing = skill.Entity.Transform2D.Direction;
        if (skill.Shows(DisplayFlag.NoAutoAim))
        {
            _direction = (InputAxis.Length() >= ValidThresh ? InputAxis : facing.ToVector2()).Normalized();
            return;
        }

        var moving = skill.Entity.Performer?.PrePerformer?.MoveDir ?? Vector2d.Zero;
        _axis = _direction = skill.GetDefaultDirection(moving.IsZero() ? facing : moving).ToVector2().Normalized();
    }

    private void CreateStrips(Skill skill)
    {
        var (count, angle) = (skill.CastCount, skill.Degrees);
        var isSector = count == 1 && angle > 0;
        Sector.SceneNode.SetActive(isSector);
        if (isSector)
        {
            Sector.Angle = angle;
            return;
        }

        var fan = Fan.Around(count, angle, FixedMath.FixToFloat(skill.TotalWidth));
        for (var i = 0; i < count; i++)
        {
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(fan.AngleAt(i)));
            var strip = SkillIndicatorDirItem.Create(
                ItemKey == "" ? SkillIndicatorDirItem.ResKey : ItemKey, RotNode,
                new(fan.OffsetAt(i), 0, 0), Vector3.One, turn, usePool: true);
            if (strip)
                _quadList.Add(strip);
        }
    }

    private void ShowReach(Skill skill)
    {
        var width = Math.Max(0.2f, skill.Width);
        var length = Math.Min(LongestShown, FixedMath.FixToFloat(FreeDistance(skill)));
        if (PosNode)
            PosNode.LocalScale = new(width);
        DistanceNode.LocalPosition = new(0, length, 0);
        RadiusNode.LocalScale = Reach.Flat(RangeOf(skill));
        foreach (var strip in _quadList)
            strip.InitSize(new(width, length));
    }

    private void ShowOnMap(Skill skill)
    {
        if (!_minimapItem)
            return;

        var range = RangeOf(skill);
        _minimapItem.SetPos(SceneNode.Position.Flat + _direction * range / 2);
        _minimapItem.SetSize(new(range, Math.Max(0.2f, skill.Width)));
        _minimapItem.SetRot(float.RadiansToDegrees(MathF.Atan2(_direction.Y, _direction.X)));
    }

    private static float RangeOf(Skill skill) => Math.Max(0.2f, skill.Distance);

    /// <summary>As far as nothing stands in the way.</summary>
    private long FreeDistance(Skill skill)
    {
        var distance = skill.CastDistance;
        if (skill.BlockMask == 0)
            return distance;

        var start = skill.Entity.Transform2D.Pos + new Vector2d(0, skill.CastHeight);
        var end = start + new Vector2d(_direction).FixMul(distance);
        var blocked = skill.Entity.GameContext.CollisionMgr.RayCast(
            start, end, false, (int)skill.Entity.CampId, CampCheckType.All, (uint)skill.BlockMask, null, out _, out var free);
        return blocked ? Math.Min(free, distance) : distance;
    }
}
