/*
 * Turns the stick's axis into a command parameter and a picture of the aim. Begin sets the first
 * aim and creates the strips or the sector, Aim takes over the stick's axis, Show moves and
 * resizes everything to fit the entity and the obstacles, and End gives the strips back to the
 * pool. The axis keeps its length, which scales the target position, while the direction is
 * normalized for the rotation, the obstacle test and the minimap.
 */
namespace Skirmish.Client;

/// <summary>Aims a skill in a direction, shown as one or more strips or as a sector. Their length ends at obstacles.</summary>
[ResourceConfig("AbRes/Indicator/DirSkillIndicator")]
public sealed class DirSkillIndicator : SkillIndicator<DirSkillIndicator>
{
    private const float ValidThresh = 0.1f;
    private const float MaxShownLength = 30;

    /// <summary>The template of the strips. Uses the default one if empty.</summary>
    public string ItemKey = "";

    /// <summary>Rotated to the aim. Parent of the strips.</summary>
    public SceneNode RotNode;
    public SceneNode DistanceAreaNode;
    public SceneNode DistanceNode;
    [Optional] public SceneNode? PosNode;
    public SceneNode RadiusNode;
    public SectorMesh Sector;

    private readonly List<SkillIndicatorDirItem> _quadList = [];

    // Shows the range on the minimap, for skills that reach beyond the screen.
    private MiniMapItem? _minimapItem;

    // The displayed direction, and the stick's axis, which is sent with the command.
    private Vector2 _direction;
    private Vector2 _axis;

    /// <summary>If true, marks the target position.</summary>
    public bool ShowAxisPos { get; set; }

    public override Vector2? CurrentAxis => _axis;

    /// <summary>
    /// The axis scales the range: with a length of 0.5 and a range of 8, the position is 4 units
    /// from the entity.
    /// </summary>
    public override Vector2? CurrentSelectPos =>
        BindSkill is { } skill ? skill.Entity.GetCurrentDisplayPos().Flat + _axis * Math.Max(0, skill.Distance) : null;

    protected override void Begin(Skill skill, Vector2 axis)
    {
        ShowAxisPos = false;
        if (PosNode)
            PosNode.SetActive(false);
        if (skill.Shows(DisplayFlag.ShowIndicatorInMiniMap) && UIBattle.ShownMiniMap is { } map)
            _minimapItem = map.AddItem(Color.White, MiniMapItemShape.Rect);
        // The range is shown either on the minimap or in the scene. If no minimap is shown, the
        // scene is used even for skills with the minimap flag.
        DistanceAreaNode.SetActive(_minimapItem == null);
        RotNode.SetActive(!skill.Shows(DisplayFlag.HideIndicator));

        (_axis, _direction) = (axis, axis.Normalized());
        // Must follow the assignment above, because it replaces the given aim.
        if (AutoSelect)
            AimAutomatically(skill);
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
        // Keeps the automatic aim until the drag and the stick's deflection both reach the
        // threshold; otherwise a mere tap would overwrite it.
        if (AutoSelect && (DragDist < ValidThresh || axis.Length() < ValidThresh))
            return;
        (_axis, _direction) = (axis, axis.Normalized());
    }

    protected override void Show(Skill skill)
    {
        // The strips extend along the local Y axis, so turning "up" to the aim turns them all.
        RotNode.AlignUpTo(_direction);
        ShowRange(skill);
        // Must precede ShowOnMap, which reads this position.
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

    /// <summary>Sets the initial aim: the nearest enemy or the movement direction. Used until the player drags the stick.</summary>
    private void AimAutomatically(Skill skill)
    {
        var facing = skill.Entity.Transform2D.Direction;
        if (skill.Shows(DisplayFlag.NoAutoAim))
        {
            // Changes only the displayed direction; the axis, and so the command, keeps the value
            // given to Begin. A stick below the threshold counts as released, and the entity's
            // facing is used.
            _direction = (InputAxis.Length() >= ValidThresh ? InputAxis : facing.ToVector2()).Normalized();
            return;
        }

        var moving = skill.Entity.Performer?.PrePerformer?.MoveDir ?? Vector2d.Zero;
        // Here the axis is normalized too, so the target position lies at full range. A moving
        // entity passes on its movement direction as the default, a resting one its facing.
        _axis = _direction = skill.GetDefaultDirection(moving.IsZero() ? facing : moving).ToVector2().Normalized();
    }

    private void CreateStrips(Skill skill)
    {
        var (count, angle) = (skill.CastCount, skill.Degrees);
        // Only a single cast with an angle is a sector. Several casts with an angle become a fan
        // of strips, and a single cast without one is a plain strip.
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
            var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(fan.AngleAt(i)));
            var strip = SkillIndicatorDirItem.Create(
                ItemKey == "" ? SkillIndicatorDirItem.ResKey : ItemKey, RotNode,
                new(fan.OffsetAt(i), 0, 0), Vector3.One, rotation, usePool: true);
            if (strip)
                _quadList.Add(strip);
        }
    }

    private void ShowRange(Skill skill)
    {
        var width = Math.Max(0.2f, skill.Width);
        // The limit applies only to the drawn strips; the radius below shows the full range.
        var length = Math.Min(MaxShownLength, FixedMath.FixToFloat(GetUnblockedDistance(skill)));
        if (PosNode)
            PosNode.LocalScale = new(width);
        DistanceNode.LocalPosition = new(0, length, 0);
        RadiusNode.LocalScale = AimUnits.FlatScale(RangeOf(skill));
        foreach (var strip in _quadList)
            strip.InitSize(new(width, length));
    }

    private void ShowOnMap(Skill skill)
    {
        if (!_minimapItem)
            return;

        var range = RangeOf(skill);
        // The centre lies half the range ahead, so that the rectangle begins at the entity: a
        // range of 10 puts it 5 units away.
        _minimapItem.SetPos(SceneNode.Position.Flat + _direction * range / 2);
        _minimapItem.SetSize(new(range, Math.Max(0.2f, skill.Width)));
        _minimapItem.SetRot(float.RadiansToDegrees(MathF.Atan2(_direction.Y, _direction.X)));
    }

    private static float RangeOf(Skill skill) => Math.Max(0.2f, skill.Distance);

    /// <summary>Returns the distance to the first obstacle, at most the skill's range.</summary>
    private long GetUnblockedDistance(Skill skill)
    {
        var distance = skill.CastDistance;
        // With an empty mask nothing can block the skill, so the ray cast is skipped.
        if (skill.BlockMask == 0)
            return distance;

        // The ray starts at the cast height, so it runs above the entity's position by the same
        // amount as the indicator.
        var start = skill.Entity.Transform2D.Pos + new Vector2d(0, skill.CastHeight);
        var end = start + new Vector2d(_direction).FixMul(distance);
        var blocked = skill.Entity.GameContext.CollisionMgr.RayCast(
            start, end, false, (int)skill.Entity.CampId, CampCheckType.All, (uint)skill.BlockMask, null, out _, out var freeDistance);
        // The free distance is capped, so the result never exceeds the skill's range.
        return blocked ? Math.Min(freeDistance, distance) : distance;
    }
}
