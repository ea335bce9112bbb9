namespace Skirmish.Client.Tests.Start;

/// <summary>What a battle counts for, as players meet it: on the screens, with the house behind them.</summary>
public sealed class DaysTests : HomeTest
{
    [Fact]
    public void A_battle_is_a_task_done_and_a_press_takes_what_it_brings()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        PlayBattle();
        Until(() => ActivityMgr.Instance.GetActTaskData(2, 1)?.CurProg == 1);

        HallState.Go(HallActNoticeState.Name);
        Frames(2);
        UIHallActNotice.Instance.Pages.Show(1);
        Frames(2);
        var money = SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money);
        Press("Common_Get");
        Until(() => ActivityMgr.Instance.GetActTaskData(2, 1)!.IsGot);
        Assert.Equal(money + 200, SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money));

        HallState.Go(HallTaskState.Name);
        Frames(2);
        Assert.Equal(TaskMgr.Instance.TaskList.Count, UITask.Instance.Rows.SceneNode.GetAllBelow<UITaskItem>().Count());
    }
}
