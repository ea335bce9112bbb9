using Skirmish.Scenes;

namespace Skirmish.Client.Tests.BattleScreen;

public sealed class RoleChoiceTests : SceneTest
{
    private readonly SampleBattle _battle = new();

    private static BattlePlayer Host => GameStuff.HostPlayer!;

    [Fact]
    public void Taken_fighters_cannot_be_chosen_and_a_free_one_is_selected_by_a_command()
    {
        var battle = GameStuff.GameContext!;
        (battle.Options.RoleChooseType, battle.CreateInfo.CanChooseSameRole) = (RoleChooseType.ChooseAtHome, false);
        var otherRole = _battle.Players.First(player => player.CampId == Host.CampId && player.RoleId != Host.RoleId).RoleId;
        UIRoleChoose.ShowPopup();
        Frames(2);
        var screen = UIRoleChoose.Instance;
        Assert.Equal(Host.RoleEntity!.Res.LocalizedName, screen.Role.CharacterName.Text);

        Pointers.Click(screen.CharacterIconGrid.GetAllBelow<UIRoleChooseItem>().First(item => item.RoleId == otherRole).SceneNode);
        Frames(1);
        Assert.Equal((false, true), (screen.BtnStart.SceneNode.ActiveSelf, screen.ObjDis.ActiveSelf));

        battle.CreateInfo.CanChooseSameRole = true;
        Frames(1);
        Assert.True(screen.BtnStart.SceneNode.ActiveSelf);
        Pointers.Click(screen.BtnStart.SceneNode);
        for (var i = 0; i < 10 && Host.RoleId != otherRole; i++)
            _battle.Advance(0.1f);
        Assert.Equal(otherRole, Host.RoleId);
        Frames(1);
        Assert.False(UIRoleChoose.IsVisable);
    }

    [Fact]
    public void Free_fighters_are_marked_and_a_click_on_the_model_ends_its_animation()
    {
        GameStuff.GameContext!.Options.RoleChooseType = RoleChooseType.ChooseAtHome;
        UIRoleChoose.ShowPopup();
        Frames(2);
        var screen = UIRoleChoose.Instance;
        var freeRoles = screen.CharacterIconGrid.GetAllBelow<UIRoleChooseItem>().Where(item => item.Free.ActiveSelf);
        Assert.Equal(GameStuff.GameCreateaInfo!.LimitTimeRoles, freeRoles.Select(item => item.RoleId));

        var model = screen.Role.CharacterNode.GetBelow<CharacterSpineCtrl>()!;
        Assert.Equal("idle_show", model.GetAnim(AnimLayer.Main)?.Animation.Name);
        Pointers.Click(screen.Role.CharacterNode.Parent!);
        Assert.Null(model.GetAnim(AnimLayer.Main));
        Pointers.Click(screen.Role.CharacterNode.Parent!);
        Assert.Equal("idle_show", model.GetAnim(AnimLayer.Main)?.Animation.Name);
    }

    public override void Dispose()
    {
        UIRoleChoose.DestroyInstance();
        _battle.End();
        base.Dispose();
    }
}

public sealed class TakenRoleTests : SceneTest
{
    public TakenRoleTests() => GameObjectPoolMgr.CreateInstance();

    [Fact]
    public void If_the_chosen_fighter_is_taken_the_next_selected_one_is_used()
    {
        LocalBattle.Open(seed: 0);
        Until(() => UIRoleChoose.IsVisable && GameStuff.HostPlayer is { RoleId: 0 });
        var (screen, host) = (UIRoleChoose.Instance, GameStuff.HostPlayer!);
        host.Context.CreateInfo.CanChooseSameRole = false;
        var freeRoles = host.ValidRoles.Select(role => role.Id).Where(host.CanChooseRole).ToArray();

        Select(freeRoles[0]);
        Pointers.Click(screen.BtnStart.SceneNode);
        foreach (var (mate, role) in host.Team.PlayerList.Where(player => player != host).Zip([freeRoles[0], freeRoles[^1]]))
            mate.ChangeRole(role);
        Frames(10);
        Assert.Equal(0u, host.RoleId);

        Select(freeRoles[1]);
        Until(() => host.RoleId != 0);
        Assert.Equal(freeRoles[1], host.RoleId);

        void Select(uint role) =>
            Pointers.Click(screen.CharacterIconGrid.GetAllBelow<UIRoleChooseItem>().First(item => item.RoleId == role).SceneNode);
    }

    public override void Dispose()
    {
        GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }
}
