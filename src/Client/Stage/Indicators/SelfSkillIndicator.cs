/*
 * Shows a skill that needs no aiming: Begin chooses between a path and a range by the
 * UseTranformDir flag, and Show keeps it at the owner. The stick is ignored; the direction sent
 * with the command comes from the movement input.
 */
namespace Skirmish.Client;

/// <summary>Shows the range of a skill that is cast around its owner, or the path of a skill that moves its owner.</summary>
[ResourceConfig("AbRes/Indicator/SelfSkillIndicator")]
public sealed class SelfSkillIndicator : SkillIndicator<SelfSkillIndicator>
{
    public SceneNode ScaleNode;
    public SkillIndicatorDirItem DirQuad;

    public override Vector2? CurrentAxis => null;
    public override Vector2? CurrentSelectPos => null;

    protected override void Begin(Skill skill, Vector2 axis)
    {
        var directed = skill.Shows(DisplayFlag.UseTranformDir);
        DirQuad.SceneNode.SetActive(directed);
        ScaleNode.SetActive(!directed && skill.CastDistance > 0);
        if (directed)
            DirQuad.InitSize(new(skill.Width, skill.Distance));
        else
            ScaleNode.LocalScale = AimUnits.FlatScale(skill.Distance);
    }

    protected override void Show(Skill skill)
    {
        SceneNode.Position = skill.Entity.GetCurrentDisplayPos();
        if (!skill.Shows(DisplayFlag.UseTranformDir))
            return;

        // While there is no movement input, the path points where the owner faces.
        DirQuad.SceneNode.AlignUpTo((MoveDir.IsZero() ? skill.Entity.Transform2D.Direction : MoveDir).ToVector2());
    }

    /// <summary>
    /// Returns true even without movement, so a missing direction doesn't keep SendCommand from
    /// sending.
    /// </summary>
    protected override bool TryGetParam(Skill skill, out uint param)
    {
        param = FrameCommandHelper.PackDir(MoveDir, CommandSkillInput.AnglePart);
        return true;
    }

    private static Vector2d MoveDir => BattleInput.Instance.CurrentValidMoveDir;
}
