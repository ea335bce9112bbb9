/*
 * Checks that a bot in hook mode finds its hook by more than one fixed skill. The mode's hook is
 * replaced by another, which must be in use two frames later.
 */
namespace Skirmish.Battle.Tests;

public sealed class HookModeTests
{
    private const uint Fighter = 12, ModeHook = 1011, OtherHook = 1501;

    [Fact]
    public void Bots_throw_the_hook_of_any_slot()
    {
        using var battle = WholeBattle.WithRoles([Fighter, Fighter], info => info.MapConfig.Mode = GameMode.Hook);
        var thrower = battle.LineUp(0, 60)[0];
        thrower.Skill!.RemoveSkill(ModeHook);
        var hook = thrower.Skill.AddExtSkill(OtherHook, useSkin: true)!;
        battle.Run(2);
        Assert.True(((HookModeContext)battle.Context).UserModeSkill(thrower));
        Assert.Equal(SkillState.Using, hook.State);
    }
}
