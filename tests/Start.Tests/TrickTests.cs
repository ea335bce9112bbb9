using Skirmish.Backend;

namespace Skirmish.Client.Tests.Start;

public sealed class TrickTests : ServerTest
{
    private const uint Trick = 1;

    [Fact]
    public void A_trick_is_used_up_once_even_if_its_battle_is_reported_again()
    {
        EnterHall("Wick");
        var account = ServerHost.Instance.Server!.Store.Get<Account>(SelfPlayerInfo.Instance.UserId).Login;
        Purse.Give(account, new Msg.Award { Type = Msg.ITEMTYPE.InternalProp, Para = { (int)Trick, 3 } });
        account.PropPages.Clear();
        account.PropPages.Add(new Msg.CSDTPropPage { Mode = Msg.PVPMODE.ModeMain, Ids = { Trick } });
        ServerHost.Instance.Server.Matchmaking.ForcedMap = 1001;
        Press("Hall_Play");
        Until(() => UIRoleChoose.IsVisable);
        Frames(2);
        Pointers.Click(UIRoleChoose.Instance.BtnStart.SceneNode);
        Until(() => GameStuff.HostEntity is { Unit.IsAlive: true });

        var tricks = UIBattle.Instance.GetPlayerCtrlItem<UIPropCtrlItem>()!;
        tricks.ItemsRoot.SetActive(true);
        Frames(1);
        Pointers.Click(tricks.ItemButtons[0].ImgIcon.SceneNode);
        Until(() => account.Prop.Items[Trick] == 2);
        var frame = GameStuff.CurrentFrame;
        var choosesAgain = false;
        OnlineState.ProcessLogout(platformLogout: false);
        Until(() =>
        {
            choosesAgain |= UIBattleLoading.HasInstance && UIRoleChoose.IsVisable;
            return BattleRunState.IsInstanceActive && GameStuff.CurrentFrame > frame;
        });
        Frames(30);
        Assert.Equal((2, 2u, false), (GameStuff.HostPlayer!.PropList[0].LeftCnt, account.Prop.Items[Trick], choosesAgain));
    }
}
