using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The roles of a battle, with what they are good at, while the player may still choose.</summary>
public sealed class ChoosingRoles : Showcase
{
    private MadeUpBattle _battle;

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
