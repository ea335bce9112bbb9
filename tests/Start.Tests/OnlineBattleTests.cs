using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>Lost connections to a battle's server, and their consequences.</summary>
public sealed class OnlineBattleTests : ServerTest
{
    public OnlineBattleTests()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => BattleRunState.IsInstanceActive && GameStuff.CurrentFrame > 10);
    }

    private void WaitForFighter() =>
        Until(() => GameStuff.CurrentFrame > 400 && GameStuff.HostPlayer is { RoleEntity.Unit.IsAlive: true });

    private static void Move()
    {
        var command = FrameCommandHelper.CreateHostCommand<CommandMove>();
        command.Dir = Vector2d.CreateRotation(0);
        Assert.True(FrameCommandHelper.Send(command));
    }

    private static IEnumerable<T> All<T>() where T : Component => SceneNode.Roots.SelectMany(root => root.GetAllBelow<T>());

    private static TcpNetwork Link => BattleConnector.Instance.TcpNetwork;

    private static void LoseConnection(double seconds)
    {
        var connector = BattleConnector.Instance;
        Link.Disconnect();
        connector.UdpNetwork.Disconnect();
        connector.Enabled = false;
        Frames((int)(seconds / Step));
        connector.Enabled = true;
    }

    private void RestartServer()
    {
        ServerHost.DestroyInstance();
        ServerHost.Prepare(ServerFolder, IsOpenToFriends);
        ServerHost.CreateInstance();
    }

    [Fact]
    public void A_disconnected_player_catches_up_and_continues()
    {
        Link.Disconnect();
        Until(() => Link.Logined && Link.State == NetworkState.Logined && !UIBattleRecovery.HasInstance);
        var frame = GameStuff.CurrentFrame;
        Until(() => GameStuff.CurrentFrame > frame + 50);
        Assert.True(AudioManager.Instance.AudioEnable);
    }

    [Fact]
    public void No_commands_are_sent_until_a_reconnected_client_has_caught_up()
    {
        WaitForFighter();
        Keyboard.Press(Key.D);
        Frames(60);
        LoseConnection(5);
        Keyboard.Release(Key.D);
        LoseConnection(5);

        var sequences = ServerHost.Instance.Server!.Battles[0].Sequences;
        var resumeIndex = sequences.Count;
        Until(() => Link.Logined && BattleConnector.Instance.UdpNetwork.Logined);
        Frames((int)(3 / Step));
        var moves = sequences.Skip(resumeIndex).SelectMany(sequence => sequence.PlayerSeq)
            .Where(input => input.Index == GameStuff.HostPlayer!.ID)
            .SelectMany(input => input.SeqData).Where(input => input.Move != null);
        Assert.DoesNotContain(moves, input => input.Move.Seq > 0 && input.Move.Seq < resumeIndex - 25);
    }

    [Fact]
    public void A_fighter_walks_straight_on_after_a_short_press_of_a_second_key()
    {
        WaitForFighter();
        Keyboard.Press(Key.W);
        Frames(5);
        var straight = GameWorld.Instance.HostEntityPrePerformer.MoveDir;

        // Released before the command for this turn was sent.
        Keyboard.Press(Key.D);
        Frames(2);
        Assert.NotEqual(straight, GameWorld.Instance.HostEntityPrePerformer.MoveDir);
        Keyboard.Release(Key.D);
        Frames(2);
        Keyboard.Release(Key.W);
        Assert.Equal(straight, GameWorld.Instance.HostEntityPrePerformer.MoveDir);
    }

    [Fact]
    public void A_fighter_does_not_start_to_walk_without_a_connection()
    {
        WaitForFighter();
        ServerHost.DestroyInstance();
        Frames(10);
        var start = GameWorld.Instance.HostEntityPrePerformer.Pos;
        Keyboard.Press(Key.W);
        Frames(15);
        Keyboard.Release(Key.W);
        Assert.Equal(start, GameWorld.Instance.HostEntityPrePerformer.Pos);
    }

    [Fact]
    public void A_battle_continues_from_the_servers_state_when_another_window_takes_over()
    {
        Until(() => GameStuff.CurrentFrame > 900);
        RestartServer();
        Until(() => BattleRunState.IsInstanceActive && Link.Logined
            && ServerHost.Instance.Server is { Battles: [{ Sequences.Count: > 0 }] });
        Move();
        Until(() => GameStuff.HostPlayer is { IsOnline: true });
        Assert.False(UIPopupDialog.HasInstance || UIWaitForServer.HasInstance);
    }

    [Fact]
    public void A_reconnection_does_not_repeat_the_exit_from_the_base()
    {
        Until(() => UIBattleStartCountdown.HasInstance);
        LoseConnection(15);
        Until(() =>
        {
            Assert.False(UIBattleStartCountdown.HasInstance && UIBattleStartCountdown.Instance.StartNode.Active);
            return GameStuff.CurrentFrame > 450;
        });
    }

    [Fact]
    public void Restarting_the_game_rejoins_the_battle_with_working_controls()
    {
        // Send some commands first, because the restarted client counts its commands from the beginning again.
        for (var i = 0; i < 5; i++)
        {
            Move();
            Frames(5);
        }
        // The fighter stops, because no key is held any more.
        Until(() => GameStuff.HostPlayer!.MoveDirection.IsZero());
        var frame = GameStuff.CurrentFrame;
        OnlineState.ProcessLogout(platformLogout: false);
        Until(() => !BattleState.IsInstanceActive);
        Until(() => BattleRunState.IsInstanceActive && GameStuff.CurrentFrame > frame && GameStuff.HostPlayer is { IsOnline: false });
        Until(() => UIHangUpNotify.HasInstance);
        Keyboard.Press(Key.Space);
        Until(() => GameStuff.HostPlayer!.IsOnline);
        Keyboard.Release(Key.Space);
        Assert.False(UIHangUpNotify.HasInstance);
    }

    [Fact]
    public void A_late_reconnection_shows_the_current_state_of_the_battle()
    {
        var battle = ServerHost.Instance.Server!.Battles[0];
        Key[] keys = [Key.D, Key.W, Key.A, Key.S];
        for (var i = 0; GameStuff.CurrentFrame < 1500 || GameStuff.GameContext!.Statistics.TotalKillNumber < 5; i++)
        {
            Keyboard.Press(keys[i % 4]);
            Frames(40);
            Keyboard.Release(keys[i % 4]);
        }
        var leaveIndex = battle.Sequences.Count;
        OnlineState.ProcessLogout(platformLogout: false);
        Until(() => !BattleState.IsInstanceActive);

        // Slow down the simulation, so that catching up takes several rendered frames.
        Until(() => GameStuff.GameContext != null);
        GameStuff.GameContext!.FrameActionCallback += () => Clock.Advance(0.001);
        Until(() => BattleRunState.IsInstanceActive);
        var sentCommands = battle.Sequences.Skip(leaveIndex)
            .SelectMany(sequence => sequence.PlayerSeq).SelectMany(player => player.SeqData);
        Assert.DoesNotContain(sentCommands, command => command.Type != Msg.SEQTYPE.Offline);
        Frames(1);
        Assert.InRange(GameStuff.FrameMaxShowEffectCnt, 0, 40);
        UntilSoon(() => !All<UIBattleShowKill>().Single().Root.ActiveSelf);
    }

    [Fact]
    public void Results_of_a_missed_battle_are_shown_at_the_next_login()
    {
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        EndBattleNow();
        Until(() => ServerHost.Instance.Server!.Battles.Count == 0);
        Press("Hall_Enter");
        Until(() => UIBattleResultTeam.HasInstance);
    }

    [Fact]
    public void A_battle_that_ends_while_reconnecting_returns_to_the_lobby()
    {
        OnlineState.ProcessLogout(platformLogout: false);
        Until(() => BattleLoadingState.IsInstanceActive && GameStuff.GameContext != null);
        Receive(Link, new Msg.CSNtfPvpEnd { CampResult = new() { Camp = { new Msg.CSDTCampData { Camp = 1 } } } });
        Assert.True(HallState.IsInstanceActive);
        Assert.False(GameWorld.HasInstance);
    }

    [Fact]
    public void After_a_long_silence_the_player_is_asked_and_can_leave()
    {
        ServerHost.Instance.Enabled = false;
        Until(() => UIPopupDialog.HasInstance);
        Assert.Equal(Texts.Get("Battle_NoServer"), UIPopupDialog.Instance.Msg.Text);
        Frames((int)(10 / Step));
        Assert.False(UIHangUpNotify.HasInstance);
        Press("Battle_Leave");
        Until(() => HallState.IsInstanceActive);
        Frames(10);
        Assert.False(BattleState.IsInstanceActive || UIScreenLock.HasInstance || GameWorld.HasInstance);
    }

    [Fact]
    public void The_question_closes_when_the_connection_is_back()
    {
        ServerHost.Instance.Enabled = false;
        UntilSoon(() => UIWaitForServer.HasInstance);
        Until(() => UIPopupDialog.HasInstance);
        ServerHost.Instance.Enabled = true;
        var frame = GameStuff.CurrentFrame;
        Until(() => !UIPopupDialog.HasInstance && GameStuff.CurrentFrame > frame + 50);
        Assert.False(UIWaitForServer.HasInstance);
    }

    [Fact]
    public void A_lost_connection_is_ignored_after_the_end_of_a_battle()
    {
        ServerHost.Instance.Enabled = false;
        Until(() => UIPopupDialog.HasInstance);
        Receive(Link, new Msg.CSNtfPvpEnd { CampResult = new() { Camp = { new Msg.CSDTCampData { Camp = 1 } } } });
        Frames(2);
        Assert.True(BattleEndState.IsInstanceActive);
        Assert.False(UIPopupDialog.HasInstance);
    }

    [Fact]
    public void A_replay_started_from_the_results_returns_to_them()
    {
        EndBattle();
        Watch();
        Until(() => UIBattleResultTeam.HasInstance);

        // If the results of another battle have arrived, they are shown first.
        var watched = HallEvalState.EvalData!;
        var other = watched with { IsFirstWin = !watched.IsFirstWin };
        HallState.ShowResult(other);
        Watch();
        Until(() => UIBattleResultTeam.HasInstance);
        Assert.Same(other, HallEvalState.EvalData);
        HallState.Go(HallMainState.Name);
        Until(() => HallEvalState.EvalData == watched && UIBattleResultTeam.HasInstance);

        void Watch()
        {
            Frames(2);
            Press("Result_Watch");
            Until(() => BattleRunState.IsInstanceActive && GameStuff.CurrentFrame > 10);
            Assert.True(GameStuff.GameCreateaInfo!.IsReplay);
            BattleState.ProcessLeaveBattle();
        }
    }

    [Fact]
    public void Old_signals_are_not_shown_again_after_a_reconnection()
    {
        Until(() => GameStuff.HostEntity != null);
        FrameCommandHelper.SendHostCommand<CommandSignal>(command => command.Id = 1);
        Until(() => All<BubbleTextHud>().Any());
        Until(() => !All<BubbleTextHud>().Any(bubble => bubble.SceneNode.Active));
        var frame = GameStuff.CurrentFrame + 300;
        Until(() => GameStuff.CurrentFrame > frame);
        OnlineState.ProcessLogout(platformLogout: false);
        Until(() => !BattleState.IsInstanceActive);
        Until(() => BattleRunState.IsInstanceActive);
        Assert.DoesNotContain(All<BubbleTextHud>(), bubble => bubble.SceneNode.Active);
    }

    [Fact]
    public void Old_error_messages_are_not_shown_again_after_a_reconnection()
    {
        Until(() => GameStuff.HostPlayer is { RoleId: not 0 } self && self.CanChooseRole()
            && self.Team.PlayerList.Exists(mate => mate != self && mate.RoleId != 0));
        var takenRole = GameStuff.HostPlayer!.Team.PlayerList.First(mate => mate != GameStuff.HostPlayer && mate.RoleId != 0).RoleId;
        FrameCommandHelper.SendHostCommand<CommandChangeRole>(choice => choice.RoleId = takenRole);
        Until(() => UIPopupTips.IsVisable);
        Until(() => !UIPopupTips.IsVisable);
        OnlineState.ProcessLogout(platformLogout: false);
        Until(() => !BattleState.IsInstanceActive);
        var isShownAgain = false;
        Until(() => (isShownAgain |= UIPopupTips.IsVisable && UIPopupTips.Instance.Msg.Text ==
            Texts.Get("ChooseRoleTips_MemberChoosed")) || BattleRunState.IsInstanceActive);
        Assert.False(isShownAgain);
    }
}
