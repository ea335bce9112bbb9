using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The learned and available talents of a fighter, in a battle with lanes.</summary>
public sealed class LearnedTalents : Showcase
{
    private const uint LaneMap = 1016;

    private SampleBattle _battle;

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
