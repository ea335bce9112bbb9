/*
 * Picks a target by passing the point that the stick marks to FindDefaultTarget. FindTarget does
 * this and stores the result in _targetId, which CurrentSelectPos and TryGetParam read. It runs in
 * Begin, on stick input, on each Show and before a command, so the choice keeps up with units that
 * move.
 */
namespace Skirmish.Client;

/// <summary>Aims a skill at the unit nearest to the stick's position.</summary>
[ResourceConfig("AbRes/Indicator/UnitSkillIndicator")]
public sealed class UnitSkillIndicator : SkillIndicator<UnitSkillIndicator>
{
    /// <summary>Shows the range.</summary>
    [Optional] public SceneNode? ScaleNode;

    /// <summary>Placed at the stick's position.</summary>
    [Optional] public SceneNode? SelectNode;

    /// <summary>Placed at the target unit.</summary>
    public SceneNode TargetNode;

    // 0 if there is no target.
    private uint _targetId;

    public override Vector2? CurrentAxis => InputAxis;

    /// <summary>
    /// Reads the node that Show places, so this is the target's position as of the last Show.
    /// </summary>
    public override Vector2? CurrentSelectPos => _targetId == 0 ? null : TargetNode.Position.Flat;

    protected override void Begin(Skill skill, Vector2 axis)
    {
        if (ScaleNode)
            ScaleNode.LocalScale = AimUnits.FlatScale(Math.Max(1, skill.Distance));
        FindTarget(skill);
    }

    protected override void Aim(Skill skill, Vector2 axis) => FindTarget(skill);

    protected override void Show(Skill skill)
    {
        SceneNode.Position = skill.Entity.GetCurrentDisplayPos();
        var offset = InputAxis * skill.Distance;
        if (SelectNode)
        {
            SelectNode.LocalPosition = new(offset, 0);
            SelectNode.LocalAngle = offset.Angle();
        }

        var target = FindTarget(skill);
        TargetNode.SetActive(target != null);
        if (target == null)
            return;

        TargetNode.Position = target.GetCurrentDisplayPos();
        // The unit's diameter plus a margin: a radius of 0.5 gives a scale of 1.2.
        TargetNode.LocalScale = new(2 * target.GetPhysicsRadius() + 0.2f);
        TargetNode.LocalAngle = (TargetNode.Position.Flat - skill.Entity.Transform2D.Pos.ToVector2()).Angle();
    }

    protected override bool TryGetParam(Skill skill, out uint param)
    {
        // Searches again, so that the command carries the target of this moment and not that of
        // the last frame.
        FindTarget(skill);
        param = _targetId;
        if (_targetId != 0)
            return true;

        ShowNoTargetMessage(skill);
        return false;
    }

    private Entity? FindTarget(Skill skill)
    {
        // A stick pushed halfway with a cast distance of 6 gives a point 3 units from the owner.
        var point = skill.Entity.Transform2D.Pos + new Vector2d(InputAxis).FixMul(skill.CastDistance);
        var target = skill.FindDefaultTarget(point);
        _targetId = target?.ID ?? 0;
        return target;
    }
}
