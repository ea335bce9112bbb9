namespace Skirmish.Client.Tests.States;

/// <summary>The states of a battle, and leaving it from each of them.</summary>
public sealed class BattleFlowTests : SceneTest
{
    private const uint MapWithIntroduction = 1002;

    [Fact]
    public void After_the_result_the_next_battle_starts_with_another_fighter()
    {
        LocalBattle.Open(5);
        Until(() => GameStuff.HostPlayer is { RoleId: not 0 });
        var (battle, role) = (GameStuff.GameContext, GameStuff.HostPlayer!.RoleId);

        battle!.SendFinishSignal();
        Until(Start.ServerTest.SkipResultBanner);
        Assert.False(battle.Started);

        Until(() => BattleRunState.IsInstanceActive && GameStuff.HostPlayer is { RoleId: not 0 });
        Assert.NotSame(battle, GameStuff.GameContext);
        Assert.NotEqual(role, GameStuff.HostPlayer.RoleId);
        Assert.False(UIBattleLoading.HasInstance || Start.ServerTest.SkipResultBanner() || UIBattle.Instance.InputBlock.Active);
    }

    [Theory]
    [InlineData(nameof(BattleLoadingState), 3)]
    [InlineData(nameof(BattlePrepareState), 10)]
    [InlineData(nameof(BattleRunState), 60)]
    [InlineData(nameof(BattleEndState), 10)]
    public void Leaving_a_running_battle_cleans_everything_up(string stateName, int frames)
    {
        LocalBattle.Open(5, MapWithIntroduction);
        Until(() => BattleState.Instance!.Fsm.CurrentState != null);
        if (stateName == nameof(BattleEndState))
        {
            Until(() => BattleRunState.IsInstanceActive);
            GameStuff.GameContext!.SendFinishSignal();
        }
        Until(() => BattleState.Instance!.Fsm.CurrentStateName == stateName);
        Frames(frames);
        Assert.Equal(stateName, BattleState.Instance!.Fsm.CurrentStateName);

        Boot.Instance.Fsm.LeaveCurrentState();
        Frames(30);
        Assert.Null(BattleState.Instance.Fsm.CurrentState);
        Assert.Null(GameStuff.GameContext);
        Assert.False(GameWorld.HasInstance || UIBattle.HasInstance || UIBattleLoading.HasInstance || UIBattleFlyTips.HasInstance);
        Assert.False(UISystem.Instance.ScreenMask.SceneNode.Active);
        Assert.True(AudioManager.Instance.AudioEnable);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    [InlineData(0.85)]
    [InlineData(0.9)]
    public void A_battle_can_be_left_at_any_point_of_its_loading(float minProgress)
    {
        LocalBattle.Open(5);
        Until(() => GameWorld.HasInstance);
        Assert.Contains(GameWorld.Instance.Load(GameStuff.GameCreateaInfo!), progress => progress >= minProgress);

        Boot.Instance.Fsm.LeaveCurrentState();
        Assert.False(GameWorld.HasInstance || UIBattle.HasInstance || GameStuff.GameContext != null);
    }

    [Fact]
    public void A_battle_that_fails_to_load_is_left()
    {
        LocalBattle.Open(5);
        Until(() => GameWorld.HasInstance);
        var broken = GameStuff.GameCreateaInfo!;
        broken.PlayerDatas.Add(null!);
        Until(() => BattleRunState.IsInstanceActive);
        Assert.NotSame(broken, GameStuff.GameCreateaInfo);
        Assert.NotEmpty(Troubles.Take());
    }

    [Fact]
    public void A_battle_that_is_paused_before_its_start_starts_after_the_pause()
    {
        LocalBattle.Open(5, demo: true);
        Until(() => GameWorld.HasInstance);
        GameWorld.Instance.Paused = true;
        Until(() => BattleRunState.IsInstanceActive);
        Frames(10);
        Assert.False(GameStuff.GameContext!.Started);

        GameWorld.Instance.Paused = false;
        Frames(1);
        Assert.True(GameStuff.GameContext.Started);
    }
}
