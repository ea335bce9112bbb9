using Skirmish.Scenes;

namespace Skirmish.Client.Tests.BattleScreen;

public sealed class ReplayTests : SceneTest
{
    public ReplayTests()
    {
        GameObjectPoolMgr.CreateInstance();
        Assert.True(Showcase.Open("SpectatorView"));
        Frames(30);
    }

    private static UIBattleReplay Bar => UIBattleReplay.Instance;

    [Fact]
    public void Pauses_and_dialogs_keep_the_speed_of_a_replay()
    {
        Click(Bar.TxtPlaySpeed);
        Click(Bar.TxtPlaySpeed);
        Assert.Equal(("X8", 8f), (Bar.TxtPlaySpeed.Text, Clock.Scale));

        Click(Bar.ImgPlayBtn);
        Click(Bar.TxtPlaySpeed);
        Assert.Equal(("X1", 0f, true), (Bar.TxtPlaySpeed.Text, Clock.Scale, GameWorld.Instance.Paused));
        Click(Bar.ImgPlayBtn);
        Click(Bar.TxtPlaySpeed);
        Assert.Equal((2f, false), (Clock.Scale, GameWorld.Instance.Paused));

        ClickQuit();
        Assert.Equal((1f, true), (Clock.Scale, GameWorld.Instance.Paused));
        Pointers.Click(UIPopupDialog.Instance.Btn2.SceneNode);
        Frames(1);
        Assert.Equal((2f, false), (Clock.Scale, GameWorld.Instance.Paused));

        var hasLeft = false;
        BattleState.LeaveBattleDelg = () => hasLeft = true;
        Keyboard.Press(Key.Escape);
        Keyboard.Release(Key.Escape);
        Frames(1);
        Pointers.Click(UIPopupDialog.Instance.Btn1.SceneNode);
        Assert.True(hasLeft);
        UIBattleReplay.DestroyInstance();
        Assert.Equal((1f, false), (Clock.Scale, GameWorld.Instance.Paused));
    }

    [Fact]
    public void Mouse_movement_shows_the_collapsed_controls()
    {
        Until(() => Bar.ShrinkAnim.CurRatio == 1);
        Pointers.Move(Pointers.Mouse.Position + Vector2.One);
        Until(() => Bar.ShrinkAnim.CurRatio == 0);
        Until(() => Bar.ShrinkAnim.CurRatio == 1);
    }

    [Fact]
    public void A_click_follows_a_player_and_dragging_stops_following()
    {
        var lastRow = Bar.SceneNode.GetAllBelow<UIBattleReplayPlayerItem>().Last();
        Pointers.Click(lastRow.ImgBack.SceneNode);
        Assert.Equal(lastRow.PlayerName.Text, GameStuff.LockPlayer!.UserName);

        Pointers.Press(Display.Size / 2);
        Pointers.Move(Display.Size / 2 + new Vector2(50, 0));
        Frames(2);
        Pointers.Release(Display.Size / 2);
        Assert.Null(GameStuff.LockPlayer);
    }

    [Fact]
    public void Dead_players_can_be_selected_in_a_paused_replay()
    {
        var lastRow = Bar.SceneNode.GetAllBelow<UIBattleReplayPlayerItem>().Last();
        var fighter = GameStuff.GameContext!.PlayerMgr.PlayerList.Find(player => player.UserName == lastRow.PlayerName.Text)!.RoleEntity!;
        var position = fighter.Transform2D.Pos.ToVector2();
        Assert.False(BattleCamera.Instance!.CheckVisable(position, default));
        fighter.Unit!.ReduceHp(fighter.Unit.HpAttr.MaxValue * 2, true, null);
        Until(() => fighter.Unit.UnitState == UnitState.DieEnd);

        Click(Bar.ImgPlayBtn);
        Pointers.Click(lastRow.ImgBack.SceneNode);
        Frames(1);
        Assert.True(BattleCamera.Instance.CheckVisable(position, default));
    }

    public override void Dispose()
    {
        GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }

    // The button next to the speed.
    private static void ClickQuit() => Pointers.Click(Bar.TxtPlaySpeed.SceneNode.Parent!.Parent!.Children[2]);

    private static void Click(Component widget)
    {
        Pointers.Click(widget.SceneNode.Parent!);
        Frames(1);
    }
}
