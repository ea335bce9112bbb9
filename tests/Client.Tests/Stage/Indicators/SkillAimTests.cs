/*
 * Creates every skill of the package for a fighter in a demo battle and checks that its indicator
 * template carries the component for its way of aiming. The battle must run first, because skills
 * are created for an existing role entity.
 */
namespace Skirmish.Client.Tests.Indicators;

public sealed class SkillAimTests : SceneTest
{
    [Fact]
    public void Every_skill_has_an_indicator_for_its_type_of_aiming()
    {
        LocalBattle.Open(5, demo: true);
        for (var i = 0; i < 300 && !BattleRunState.IsInstanceActive; i++)
            Frames(1);
        var role = GameStuff.GameContext!.PlayerMgr.PlayerList[0].RoleEntity!;

        // The file names are the skill ids.
        var skills = Package.List("Metas/SkillRes")
            .Select(file => uint.Parse(Path.GetFileNameWithoutExtension(file)))
            .Select(id => SkillManager.CreateSkill(role, id, 0, useSkin: false)!).ToList();
        // Skills without an indicator path are left out.
        Assert.All(skills.Where(skill => skill.Res.IndicatorResPath != ""), skill =>
        {
            var template = ResourceManager.Load(skill.Res.IndicatorResPath)!;
            Component? indicator = skill.CastType switch
            {
                CastType.Direction => template.Get<DirSkillIndicator>(),
                CastType.Pos => template.Get<PosSkillIndicator>(),
                CastType.Unit => template.Get<UnitSkillIndicator>(),
                _ => template.Get<SelfSkillIndicator>(),
            };
            Assert.True(indicator, $"{skill.Res.ResId} is aimed by {skill.CastType}");
        });
        // Assert.All also passes for an empty list, so a package without skills has to fail here.
        Assert.NotEmpty(skills);
    }
}
