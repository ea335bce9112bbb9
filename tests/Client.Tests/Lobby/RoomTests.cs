using Skirmish.Client.Tests.Start;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Lobby;

/// <summary>Rooms and teams with the built-in server.</summary>
public sealed class RoomTests : ServerTest
{
    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    [Fact]
    public void Invited_friends_return_to_the_same_room_after_a_battle()
    {
        var pip = JoinRoomOf("pip");
        Until(() => pip.Last<Msg.CSNtfTeamReady>() is { IsReady: true });

        pip.Send(new Msg.CSReqAddTeamAI { Dir = Msg.SLOTDIRTYPE.Down });
        Until(() => Team.PlaceDic.ContainsValue(""));
        pip.Send(new Msg.CSReqPvp { Mode = Msg.PVPMODE.Custom });
        var room = Team.TeamId;
        PlayBattle();
        Until(() => UIHallCustomRoom.HasInstance);
        Assert.Equal((room, 2), (Team.TeamId, Team.PlayerIdList.Count));

        // The friend disconnects. The player becomes the captain, and can leave without a confirmation.
        pip.Leave();
        Until(() => Team.CaptainId == SelfPlayerInfo.Instance.UserId);
        Frames(2);
        Pointers.Click(Back(UIHallCustomRoom.Instance));
        Until(() => UIHallMain.IsVisable);
        Assert.False(Team.IsValid);
    }

    [Fact]
    public void The_room_offers_to_return_to_a_battle_that_was_left()
    {
        var pip = JoinRoomOf("pip");
        Until(() => pip.Last<Msg.CSNtfTeamReady>() is { IsReady: true });
        pip.Send(new Msg.CSReqAddTeamAI { Dir = Msg.SLOTDIRTYPE.Down });
        Until(() => Team.PlaceDic.ContainsValue(""));
        pip.Send(new Msg.CSReqPvp { Mode = Msg.PVPMODE.Custom });
        Until(() => GameStuff.GameContext is { Started: true });

        LeaveBattle();
        Until(() => UIHallCustomRoom.HasInstance && !BattleState.IsInstanceActive);
        Until(() =>
            UIHallCustomRoom.Instance.SceneNode.GetAllBelow<TeamRoom>().Single().TxtBtnStart.Text == Texts.Get("Room_BackToBattle"));
        Press("Room_BackToBattle");
        Until(() => BattleState.IsInstanceActive);
    }

    [Fact]
    public void The_main_screen_offers_to_return_to_a_battle_that_was_left()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => GameStuff.GameContext is { Started: true });
        LeaveBattle();
        Until(() => UIHallMain.IsVisable && !BattleState.IsInstanceActive);
        Frames(2);
        Press("Room_BackToBattle");
        Assert.Equal(Texts.Get("Hall_Play"), UIHallMain.Instance.TxtPlay.Text);
        Until(() => BattleState.IsInstanceActive);
    }

    [Fact]
    public void Disconnected_members_keep_their_seat_unless_the_captain_removes_them()
    {
        var pip = JoinRoomOf("pip");
        var room = Team.TeamId;
        HallConnector.Instance.HallNetwork.Disconnect();
        Until(() => HallConnector.Instance.HallNetwork.State != NetworkState.Logined);
        Until(() => HallConnector.Instance.HallNetwork.State == NetworkState.Logined);
        Frames(10);
        Assert.Equal((room, 2, true), (Team.TeamId, Team.PlayerIdList.Count, UIHallCustomRoom.IsVisable));

        pip.Send(new Msg.CSReqKickOffTeamPlayer { Id = SelfPlayerInfo.Instance.UserId });
        Until(() => UIHallMain.IsVisable);
        Assert.False(Team.IsValid);
        Press("Hall_Play");
        Until(() => BattleState.IsInstanceActive);
    }

    [Fact]
    public void A_quick_login_after_a_logout_returns_to_the_team()
    {
        JoinRoomOf("pip");
        var room = Team.TeamId;
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        Assert.Empty(Team.PlayerIdList);
        Press("Hall_Enter");
        Until(() => UIHallCustomRoom.HasInstance);
        Assert.Equal((room, 2), (Team.TeamId, Team.PlayerIdList.Count));
    }

    [Fact]
    public void Neighbours_follow_the_player_into_the_chosen_mode()
    {
        EnterHall("Wick");
        Press("PMode_5");
        Until(() => UIHallNewPvpMath.HasInstance);
        Until(() => UIHallNewPvpMath.Instance.SceneNode.GetAllBelow<UIPlayerInviteItem>().Any(row => row.InviteBtn.ActiveSelf));
        Press("Room_AskAll");
        Until(() => Team.IsTeamFull);
        Frames(2);
        Press("PvpMatchStart");
        Until(() => UIMapVote.HasInstance);

        // Invitations that arrive now are out of date after the battle.
        Invite();
        Frames(2);
        Assert.False(UIInviteTips.HasInstance);
        Pointers.Click(UIMapVote.Instance.SceneNode.GetAllBelow<UIBattleModePanel>().First().VoteBtn.SceneNode);
        var chosen = SelfPlayerInfo.Instance.VoteInfo.Maps[0];
        Until(() => GameStuff.GameContext is { Started: true });
        Assert.Equal((int)chosen, (int)GameStuff.GameCreateaInfo!.Mode);
        PlayBattle();
        Until(() => UIHallNewPvpMath.HasInstance);
        Assert.Equal(3, Team.PlayerIdList.Count);

        // The team is ready again. An invitation at the end of the battle waits until its results are closed.
        Frames(2);
        Assert.False(UIInviteTips.HasInstance);
        Press("PvpMatchStart");
        Until(() => GameStuff.GameContext is { Started: true });
        Invite();
        PlayBattle();
        Until(() => UIHallNewPvpMath.HasInstance && UIInviteTips.HasInstance);
        UIInviteTips.DestroyInstance();

        // Escape closes the topmost element, and then leaves the room.
        var phrases = UIHallNewPvpMath.Instance.SceneNode.GetAllBelow<FoldOut>().Single();
        Pointers.Click(phrases.SceneNode.GetBelow<Button>()!.SceneNode);
        Assert.True(phrases.Panel.ActiveSelf);
        Escape();
        Assert.Equal((false, false), (phrases.Panel.ActiveSelf, UIPopupDialog.IsVisable));
        Escape();
        Press("Yes");
        Until(() => UIHallMain.HasInstance && !Team.IsValid);

        static void Invite() =>
            Server.Receive(Envelope.Wrap(new Msg.CSNtfInviteJoinTeam { Id = "pip", TeamId = 7, Mode = Msg.PVPMODE.Custom }));

        void Escape()
        {
            Frames(2);
            Keyboard.Press(Key.Escape);
            Frames(1);
            Keyboard.Release(Key.Escape);
            Frames(10);
        }
    }

    [Theory]
    [InlineData("HallNewPvpMatchState")]
    [InlineData("HallTeamMatchState")]
    [InlineData("HallRankingMatchState")]
    [InlineData("HallEscapeMatchState")]
    [InlineData("HallPveMatchState")]
    [InlineData("HallMobaMatchState")]
    [InlineData("HallCustomRoomState")]
    [InlineData("HallFiveVSFive")]
    public void Every_mode_starts_within_five_seconds_after_the_vote(string state)
    {
        EnterHall("Wick");
        ReachLevel(2);
        HallState.Go(state);
        Until(() => HallState.Fsm.CurrentStateName == state);
        Frames(2);
        if (Team.HasSeats)
        {
            Team.ReqAddRotot(bAbv: false);
            Until(() => Team.PlaceDic.Count == 2);
            Frames(2);
        }
        var start = Clock.RealTime;
        Press("PvpMatchStart");
        Until(() => BattleState.IsInstanceActive);
        Assert.InRange(Clock.RealTime - start, 0, Tables.CommonCfgInfo.VoteTime + 5);
    }

    [Fact]
    public void Results_of_a_battle_that_was_left_are_shown_on_the_main_screen()
    {
        EnterOwnRoom();
        Team.ReqAddRotot(bAbv: false);
        Until(() => Team.PlaceDic.Count == 2);
        Frames(2);
        Press("PvpMatchStart");
        Until(() => GameStuff.GameContext is { Started: true });
        HallState.ProcessEnterHall();
        Until(() => UIHallCustomRoom.HasInstance);
        Team.Leave();
        Until(() => UIHallMain.IsVisable);

        HallState.Go(HallMallState.Name);
        EndBattleNow();
        Until(() => HallEvalState.EvalData != null);
        Frames(10);
        Assert.True(UIHallMall.HasInstance);
        HallState.GoBack();
        Until(() => UIBattleResultTeam.HasInstance);

        // The results of another battle wait until these are closed.
        HallState.ShowResult(HallEvalState.EvalData!);
        Frames(2);
        Press("Result_On");
        Until(() => !UIBattleResultTeam.HasInstance);
        Until(() => UIBattleResultTeam.HasInstance);

        // There is no room to return to.
        Frames(2);
        Press("Result_On");
        Until(() => !HallEvalState.IsInstanceActive);
        Frames(10);
        Assert.True(HallMainState.IsInstanceActive);
    }

    [Fact]
    public void The_room_shows_the_players_place_only_in_the_current_season()
    {
        EnterHall("Wick");
        var season = SelfPlayerInfo.Instance.PlayerInfo.CurrentSeason;
        ReceiveStat(season);
        HallState.Go(HallNewPvpMatchState.Name);
        Until(() => RankDataMgr.Instance[eRankType.MMR].SelfRank > 0);
        Frames(2);
        var card = UIHallNewPvpMath.Instance.SceneNode.GetBelow<SeasonCard>()!;
        var left = SelfPlayerInfo.Instance.PlayerInfo.DescribeSeasonLeft(1);
        Assert.Equal($"No. {RankDataMgr.Instance[eRankType.MMR].SelfRank} · {left}", card.TxtSeasonLeftTime.Text);

        ReceiveStat(season - 1);
        Frames(2);
        Assert.Equal(Texts.Get("RM_SeasonFinish"), card.TxtSeasonLeftTime.Text);

        static void ReceiveStat(uint season) => Server.Receive(Envelope.Wrap(new Msg.CSNtfPvpStatus
        {
            Status = 1, Lvl = 1, Stat = new() { CurSeason = season, MMR = 300 },
        }));
    }

    [Fact]
    public void A_quick_game_can_be_started_from_a_custom_room()
    {
        EnterOwnRoom();
        UITeamModeStart.ShowPopup();
        Frames(10);
        Pointers.Click(UITeamModeStart.Instance.SceneNode.GetAllBelow<Label>()
            .First(label => label.Text == Texts.Get("PvpMatchStart")).SceneNode);
        Until(() => BattleState.IsInstanceActive);
    }

    [Fact]
    public void Newly_unlocked_screens_are_marked_until_they_are_opened()
    {
        EnterHall("Wick");
        ReachLevel(1);
        var button = UIHallMain.Instance.SceneNode.GetAllBelow<HallModeButton>().First(button => button.Mode == Msg.PVPMODE.ModeRank);
        Press("PMode_1");
        Assert.Equal((true, false, false), (button.Lock.ActiveSelf, button.New.Check(), UIHallRankingMatch.HasInstance));
        ReachLevel(2);
        Assert.Equal((false, true), (button.Lock.ActiveSelf, button.New.Graphic.Enabled));
        Press("PMode_1");
        Until(() => UIHallRankingMatch.HasInstance);
        Assert.False(button.New.Check());
    }

    [Fact]
    public void Leaving_a_team_for_another_room_needs_a_confirmation()
    {
        JoinRoomOf("pip");
        var room = Team.TeamId;
        var moss = ConnectFriend("moss");
        moss.Send(new Msg.CSReqTeamGame { Mode = Msg.PVPMODE.Custom });
        Until(() => moss.Last<Msg.CSRspTeamGame>() != null);
        var otherTeamId = moss.Last<Msg.CSRspTeamGame>()!.TeamId;

        Enter("No");
        Assert.Equal(room, Team.TeamId);
        Enter("Yes");
        Until(() => Team.TeamId == otherTeamId);

        void Enter(string answer)
        {
            UIHallAddRoom.ShowPopup().RoomIdInput.Text = $"{otherTeamId}";
            Frames(10);
            Pointers.Click(UIHallAddRoom.Instance.SceneNode.GetAllBelow<Label>()
                .First(label => label.Text == Texts.Get("Hall_Enter")).SceneNode);
            Frames(10);
            Press(answer);
            Frames(10);
        }
    }

    [Fact]
    public void Captains_can_only_move_the_team_to_modes_for_teams()
    {
        EnterHall("Wick");
        ReachLevel(2);
        var pip = ConnectFriend("pip");
        HallState.Go(HallNewPvpMatchState.Name);
        Team.ReqInvite("pip");
        AcceptInvitation(Msg.PVPMODE.Normal);

        HallState.Go(HallPveMatchState.Name);
        Frames(10);
        Press("Yes");
        AcceptInvitation(Msg.PVPMODE.Pve);

        HallState.Go(HallEscapeMatchState.Name);
        Frames(10);
        Press("Yes");
        Until(() => HallState.Fsm.CurrentStateName == HallEscapeMatchState.Name);
        Frames(30);
        Assert.Equal((false, Msg.PVPMODE.Pve), (Team.IsValid, GetInvitedMode()));

        Msg.PVPMODE? GetInvitedMode() => pip.Last<Msg.CSNtfInviteJoinTeam>()?.Mode;

        void AcceptInvitation(Msg.PVPMODE mode)
        {
            Until(() => GetInvitedMode() == mode);
            pip.Send(new Msg.CSReqJoinTeam { TeamId = pip.Last<Msg.CSNtfInviteJoinTeam>()!.TeamId });
            Until(() => Team.HasOtherMembers);
        }
    }

    [Fact]
    public void Accepting_a_public_invitation_shows_the_new_team_in_the_open_room()
    {
        EnterHall("Wick");
        var pip = ConnectFriend("pip");
        pip.Send(new Msg.CSReqTeamGame { Mode = Msg.PVPMODE.Normal });
        Until(() => pip.Last<Msg.CSRspTeamGame>() != null);
        HallState.Go(HallNewPvpMatchState.Name);
        Frames(2);
        UIChat.Show(eChatClassType.Invite);
        Team.ReqJoinTeam(pip.Last<Msg.CSRspTeamGame>()!.TeamId);
        Until(() => Team.HasOtherMembers);
        Frames(2);
        Assert.Equal((true, false), (UIHallNewPvpMath.HasInstance, UIChat.HasInstance));
    }

    [Fact]
    public void An_outfit_received_after_a_reconnection_can_be_worn_immediately()
    {
        EnterHall("Wick");
        HallMainState.DontShowPopups = true;
        var skin = RoleDataMgr.Instance.ValidRoles
            .SelectMany(SkinDataMgr.Instance.GetSkinListByRoleId).First(skin => !skin.IsOwn).SkinId;
        UIHallRoleInfoDetail.ShowRoleSkin(skin);
        LogInAgain();
        Server.Receive(Envelope.Wrap(new Msg.CSRspReportGuid
        {
            Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Skin, Para = { (int)skin } } },
        }));
        Frames(2);
        Assert.True(UIHallRoleInfoDetail.Instance.BtnEquip.ActiveSelf);
    }

    [Fact]
    public void Friends_see_the_same_fighter_as_the_players_main_screen()
    {
        EnterHall("Wick");
        var pip = ConnectFriend("pip");
        var self = SelfPlayerInfo.Instance;
        AssertBothSee(11);
        self.ReqBuyRole(24, Msg.ITEMTYPE.Money);
        AssertBothSee(24);
        SkinDataMgr.Instance.ReqUseSkin(1200);
        AssertBothSee(12);

        void AssertBothSee(uint role)
        {
            Until(() => self.PlayerInfo.FavouriteRole == role);
            pip.Send(new Msg.CSReqPlayerDetailInfo { IdUsrName = self.UserId });
            Until(() => pip.Last<Msg.CSRspPlayerDetailInfo>()?.Stat.LastRole == role);
        }
    }

    [Fact]
    public void Friends_who_become_available_do_not_reorder_the_list_of_invitations()
    {
        EnterOwnRoom();
        Frames((int)(2 / Step));
        var row = UIHallCustomRoom.Instance.SceneNode.GetBelow<InviteList>()!.FriendItemFiller;
        var friends = row.ItemsParams!.Cast<PlayerInfo>().ToList();
        Assert.True(friends.Count > 4);
        ReceiveStatuses(i => i < friends.Count - 2);
        ReceiveStatuses(i => i > 1 && i != friends.Count - 2);
        Assert.Equal([.. friends[..^2], friends[^1], friends[^2]], row.ItemsParams!.Cast<PlayerInfo>());

        void ReceiveStatuses(Func<int, bool> isFree)
        {
            Server.Receive(Envelope.Wrap(new Msg.CSRspPlayersStatusInfo
            {
                Info =
                {
                    friends.Select((friend, i) => new Msg.CSDTPlayerStatusInfo
                    {
                        Id = friend.UserId, ApkVersion = Device.Version,
                        PlayerStatus = isFree(i) ? Msg.PLAYERSTATUS.Hall : Msg.PLAYERSTATUS.Offline,
                    }),
                },
            }));
            Frames(2);
        }
    }

    [Fact]
    public void Inviting_a_new_player_to_the_league_shows_the_required_level()
    {
        EnterHall("Wick");
        ReachLevel(2);
        ConnectFriend("pip");
        HallState.Go(HallRankingMatchState.Name);
        var pip = PlayerInfoManager.Instance.GetPlayerInfo("pip");
        PlayerInfoManager.Instance.ReqPlayerStatus("pip");
        Until(() => pip is { IsRealPlayerOnline: true, Level: > 0 });
        UIPlayerInviteItem.Invite(pip);
        Until(() => UIPopupTips.HasInstance && UIPopupTips.Instance.Msg.Text == Texts.Get("InviteTooEarly", pip.UserName, 2));
    }

    private static void LeaveBattle()
    {
        UIBattleSettings.ShowPopup();
        Frames(2);
        Press("Set_Leave");
        Frames(10);
        Press("Yes");
    }

    private static void ReachLevel(uint level)
    {
        Server.Receive(Envelope.Wrap(new Msg.CSNtfPvpStatus { Status = 1, Stat = new() { CompetitionCnt = 9 }, Lvl = level }));
        Frames(3);
    }

    private void EnterOwnRoom()
    {
        EnterHall("Wick");
        ReachLevel(2);
        HallState.Go(HallCustomRoomState.Name);
        Until(() => UIHallCustomRoom.HasInstance);
    }

    private Friend JoinRoomOf(string name)
    {
        EnterHall("Wick");
        var friend = ConnectFriend(name);
        friend.Send(new Msg.CSReqTeamGame { Mode = Msg.PVPMODE.Custom });
        friend.Send(new Msg.CSReqInviteJoinTeam { Ids = { SelfPlayerInfo.Instance.UserId } });
        Until(() => UIInviteTips.HasInstance);
        Frames(20);
        Press("BeInvited_Accept");
        Until(() => UIHallCustomRoom.HasInstance);
        return friend;
    }

    private static SceneNode Back(Component screen) =>
        screen.SceneNode.GetAllBelow<Button>().First(button => button.SceneNode.ObjectName == "Back").SceneNode;
}
