using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The choice of a fighter at the start of a battle.</summary>
public sealed class ChoosingRoles : Showcase
{
    private SampleBattle _battle;

    protected override void OnCreate()
    {
        _battle = new();
        GameStuff.GameContext!.Options.RoleChooseType = RoleChooseType.ChooseAtHome;
        UIRoleChoose.ShowPopup();
    }

    protected override void OnDestroy()
    {
        UIRoleChoose.DestroyInstance();
        _battle.End();
    }
}
