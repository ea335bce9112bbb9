/*
 * Holds the aim as _axis, a fraction of the skill's range, and _inputValid, which tells whether
 * that aim may be sent. Begin takes the stick's axis and may replace it with an automatic aim; Aim
 * goes back to the stick once it was dragged far enough. Show, run from the base class's late
 * update, turns _axis into a scene position, and TryGetParam packs it for the command.
 */
namespace Skirmish.Client;

/// <summary>Aims a skill at a position within range.</summary>
[ResourceConfig("AbRes/Indicator/PosSkillIndicator")]
public sealed class PosSkillIndicator : SkillIndicator<PosSkillIndicator>
{
    private const float ValidThresh = 0.25f;

    /// <summary>Shows the range.</summary>
    [Optional] public SceneNode? ScaleNode;

    /// <summary>Placed at the target position.</summary>
    [Optional] public SceneNode? SelectNode;

    /// <summary>Shows the affected area at the target position, rotated to the aim.</summary>
    [Optional] public SceneNode? TargetNode;
    [Optional] public SectorMesh? AngleNode;

    // Relative to the range.
    private Vector2 _axis;
    private bool _inputValid;

    public override Vector2? CurrentAxis => _inputValid ? _axis : null;

    public override Vector2? CurrentSelectPos => _inputValid && BindSkill is { } skill
        ? skill.Entity.GetCurrentGroundPos().Flat + _axis * Math.Max(0, skill.Distance)
        : null;

    protected override void Begin(Skill skill, Vector2 axis)
    {
        if (ScaleNode)
            ScaleNode.LocalScale = AimUnits.FlatScale(Math.Max(1, skill.Distance));
        if (TargetNode)
            TargetNode.LocalScale = AimUnits.FlatScale(Math.Max(1, skill.Width));
        if (AngleNode)
            AngleNode.Angle = skill.Degrees;

        (_axis, _inputValid) = (axis, true);
        if (AutoSelect && !skill.Shows(DisplayFlag.NoAutoAim))
            AimAutomatically(skill);
    }

    /// <summary>After the player has dragged the stick, its center aims at the owner itself.</summary>
    protected override void Aim(Skill skill, Vector2 axis)
    {
        // DragDist adds up movement in both directions: out by 0.15 and back makes 0.3, so even
        // the centered stick then counts as manual aim. It stays that way until the next
        // Initialize.
        if (!AutoSelect || skill.Shows(DisplayFlag.NoAutoAim) || DragDist >= ValidThresh)
            (_axis, _inputValid) = (axis, true);
    }

    protected override void Show(Skill skill)
    {
        var ground = skill.Entity.GetCurrentGroundPos();
        SceneNode.Position = ground;
        var offset = _axis * skill.Distance;
        var point = ground + SceneUtility.LogicToScenePos(offset);
        if (SelectNode)
            SelectNode.Position = point;
        if (!TargetNode)
            return;

        TargetNode.SetActive(true);
        TargetNode.Position = point;
        TargetNode.LocalAngle = offset.Angle();
    }

    protected override bool TryGetParam(Skill skill, out uint param)
    {
        param = Pack(_axis);
        // Returning false keeps SendCommand from sending, so the packed value is then unused.
        if (!_inputValid)
            ShowNoTargetMessage(skill);
        return _inputValid;
    }

    /// <summary>
    /// Without a default position the aim becomes invalid, unless VaildWhenNoTarget is set; then
    /// the stick's axis from Begin stays.
    /// </summary>
    private void AimAutomatically(Skill skill)
    {
        // A position 3 units away with a cast distance of 6 gives an axis of length 0.5.
        if (skill.GetDefaultPos() is { } pos)
            _axis = (pos - skill.Entity.Transform2D.Pos).FixDiv(skill.CastDistance).ToVector2();
        else if (!skill.Shows(DisplayFlag.VaildWhenNoTarget))
            (_axis, _inputValid) = (Vector2.Zero, false);
    }
}
