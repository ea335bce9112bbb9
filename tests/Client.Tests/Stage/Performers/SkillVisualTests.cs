/*
 * Checks what skills and thrown objects add to the scene: beams, camera shifts, effects, aim
 * indicators and landing marks. AddSkill creates a skill from a fresh resource with the given
 * meta, and Send passes it one input, aimed right, and requires that it succeeds. Most checks
 * follow directly, without frames in between. One test rewrites resource data that is shared, so
 * Dispose reloads the table for the tests that come later.
 */
namespace Skirmish.Client.Tests.Performers;

/// <summary>The visual effects of skills that are charged or ready.</summary>
public sealed class SkillVisualTests : BattleSceneTest
{
    private const string Jet = "AbRes/Weapon/jet";

    private readonly Entity _hero;

    public SkillVisualTests()
    {
        _hero = GameStuff.HostEntity!;
    }

    private SceneNode Root => _hero.Performer!.RootNode;

    [Fact]
    public void A_beam_follows_the_aim_until_the_button_is_released()
    {
        var skill = AddSkill<SkillEmit>(new SkillEmitMeta { EmitEffect = Jet, EmitHeight = FixedMath.Half });
        var before = Root.Children.Count;
        Send(skill, SkillInputType.Press);
        var beam = Root.Children[before];
        // The height comes from EmitHeight. The aim to the right is a quarter turn clockwise from
        // straight up, hence 270 degrees.
        Assert.Equal((0.5f, 270), (beam.LocalPosition.Y, MathF.Round(beam.LocalAngle)));

        Send(skill, SkillInputType.Release);
        Assert.Equal(before, Root.Children.Count);
    }

    [Fact]
    public void The_camera_moves_in_the_direction_of_a_charged_shot()
    {
        var skill = AddSkill<SkillChargeBullet>(new SkillChargeBulletMeta { BulletResId = 1110, RunAnim = "aim" });
        var model = _hero.Performer!.Cache;
        var camera = BattleCamera.Instance!;
        // The camera is refreshed by hand before each reading, so the positions can be compared
        // without letting frames pass.
        camera.Refresh(true);
        var before = camera.SceneNode.LocalPosition.X;
        Send(skill, SkillInputType.Press);
        camera.Refresh(true);
        // While the shot is charged, the skill's RunAnim replaces the normal running animation;
        // cancelling brings the old name back.
        Assert.Equal("aim", model.GetRealAnimName("run_down"));
        Assert.True(camera.SceneNode.LocalPosition.X > before);

        Send(skill, SkillInputType.Cancel);
        camera.Refresh(true);
        Assert.Equal(("run_down", before), (model.GetRealAnimName("run_down"), camera.SceneNode.LocalPosition.X));
    }

    [Fact]
    public void A_ready_revive_skill_has_an_effect_on_its_owner()
    {
        // Effects of the hero's buffs come and go in the meantime.
        int Effects() => _hero.Performer!.ScaleNode.Children.Count(node => node.Get<WeaponEmitPerformer>());
        var skill = AddSkill<SkillRevive>(new SkillReviveMeta { ValidEffect = Jet });
        // The effect is there without any input, because the new skill is ready at once.
        Assert.Equal(1, Effects());
        skill.ChangeState(SkillState.Cooldown);
        Assert.Equal(0, Effects());
    }

    [Fact]
    public void A_companions_aim_is_shown_with_its_owners()
    {
        var child = _hero.GameContext.EntityMgr.CreateEntity(new()
        {
            ResId = _hero.ResID, CampId = _hero.CampId, Owner = _hero, Pos = _hero.Transform2D.Pos,
        })!;
        // The skill belongs to the companion and copies the aim of its owner, the hero.
        var copySkill = AddSkill<SkillCopyParentSkillInput>(new SkillCopyParentSkillInputMeta { ShowIdc = true }, child);
        var aimedSkill = _hero.Skill!.GetSkillBySlot(0)!;
        var indicators = GameWorld.Instance.SkillIndicator;
        var before = Shown();
        indicators.AddIndicator(aimedSkill, Vector2.UnitX);
        Frames(1);
        // One call adds two indicators: the hero's own and the companion's copy.
        Assert.Equal(before + 2, Shown());

        indicators.RemoveIndicator();
        Frames(1);
        Assert.Equal(before, Shown());
        SkillManager.DestroySkill(copySkill);

        // Only indicators with a bound skill count, so a node that remains without one does not
        // disturb the numbers.
        static int Shown() => SceneNode.Roots.Count(node => node.Get<DirSkillIndicator>() is { BindSkill: not null });
    }

    [Fact]
    public void The_landing_point_of_thrown_objects_is_marked()
    {
        const uint Shot = 1110;
        // This changes the loaded resource itself, so it must happen before the entity is created
        // from it.
        var com = ResMetaManager<EntityRes>.Instance.GetRes(Shot)!.ComMetas[^1];
        com.SetType(typeof(ComThrowBullet));
        com.Meta = new ResMetaThrowBullet { TargetEffect = Jet, TargetEffectRadius = 2 * FixedMath.One };
        var shot = _hero.GameContext.EntityMgr.CreateEntity(new() { ResId = Shot, Pos = _hero.Transform2D.Pos })!;
        var target = _hero.Transform2D.Pos + Vector2d.Up;
        shot.Bullet!.InitBullet(new() { TargetDirAxis = target });
        var mark = GameStuff.DynRoot!.Children[^1];
        // The radius of 2 gives a mark 4 units across, hence the scale of 4.
        Assert.Equal((SceneUtility.LogicToScenePos(target), new Vector3(4)), (mark.LocalPosition, mark.LocalScale));

        shot.DestroySelf();
        // The mark has to go with its shot, for which four frames are allowed.
        Frames(4);
        Assert.DoesNotContain(mark, GameStuff.DynRoot.Children);
    }

    public override void Dispose()
    {
        ResMetaManager<EntityRes>.Instance.Reload();
        base.Dispose();
    }

    /// <summary>
    /// Without an owner the skill goes to the hero. The cast fails the test if the manager creates
    /// another type than T.
    /// </summary>
    private T AddSkill<T>(object meta, Entity? owner = null)
        where T : Skill
    {
        var res = new SkillRes { ResId = 900_300 };
        res.SetType(typeof(T));
        res.Meta = meta;
        return (T)SkillManager.CreateSkill(owner ?? _hero, res, 0, true)!;
    }

    private static void Send(Skill skill, SkillInputType type) =>
        Assert.Equal(SkillInputResult.Success, skill.ProcessInput(new SkillInput { Type = type, DirAxis = Vector2d.Right }));
}
