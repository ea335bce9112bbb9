using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>What the player's role has learned in a battle with lanes, and what it can learn next.</summary>
public sealed class LearningTalents : Showcase
{
    private const uint LaneMap = 1016;

    private MadeUpBattle _battle;

    protected override void OnCreate()
    {
        _battle = new(LaneMap);
        var hero = GameStuff.HostPlayer!.RoleEntity!;
        hero.Talent!.SetChoice(1, 1);
        hero.GetComponent<ComExpUpgrade>()!.AddExp(80 * FixedMath.One, null);
        UIRoleDesc.Show();
    }

    protected override void OnDestroy()
    {
        UIRoleDesc.DestroyInstance();
        _battle.End();
    }
}
