/*
 * Collects the animation names that a fighter needs from its three skills, its weapon attacks and
 * a fixed list of states, and looks each one up in the skeleton data of its rig.
 */
namespace Skirmish.Client.Tests.Characters;

public class RigTests
{
    /// <summary>If a rig lacks an animation, the battle reports no error, and the skill just looks wrong.</summary>
    [Theory]
    [InlineData("role11", 11, 1)]
    [InlineData("role12", 12, 2)]
    [InlineData("role13", 13, 1)]
    [InlineData("role14", 14, 1)]
    public void Each_fighters_rig_has_the_animations_of_its_weapon_and_skills(string rig, uint role, int attacks)
    {
        var data = AssetStore.Load<SkeletonDataAsset>(rig)!.GetSkeletonData()!;
        // Skill ids are the role times 100 plus the slot, so role 12 has 1201 to 1203. A dash
        // skill needs the loop animation of its meta instead of its own. Two attacks add atk01_1
        // and atk01_2.
        var names = Enumerable.Range(1, 3).Select(slot => ResMetaManager<SkillRes>.Instance.GetRes(role * 100 + (uint)slot)!)
            .Select(skill => skill.Meta is SkillDashMeta dash ? dash.LoopAnim : skill.Anim.Name)
            .Concat(Enumerable.Range(1, attacks).Select(attack => $"atk01_{attack}"))
            .Concat(["idle_down", "run_down", "idle01", "run01", "hit", "dizzy", "born", "dead", "idle_show"]);
        Assert.DoesNotContain(names, name => data.FindAnimation(name) == null);
    }
}
