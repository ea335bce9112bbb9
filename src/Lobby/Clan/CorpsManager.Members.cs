namespace Skirmish.Lobby;

/// <content>Members: joining, leaving and jobs.</content>
public sealed partial class CorpsManager
{
    public void ReqCreateCorps(string name, string desc, uint lvlLimit, uint logoId)
    {
        if (AwardConsumeHandler.CheckCanConsume(Tables.CommonCfgInfo.CorpsConsumes, showTips: true))
            Server.RequestAndWait(new Msg.CSReqCreateCorps { Name = name, Desc = desc, LevelLimit = lvlLimit, Logo = logoId });
    }

    public void ReqJoinCorps(string corpsId)
    {
        if (Inited)
        {
            LobbyHost.Ui.Tip(Texts.Get("Corps_AlreadyInCorps"));
            return;
        }

        // Servers may leave the ID of the clan out of the reply.
        Server.RequestAndWait(new Msg.CSReqApplyCorps { Id = corpsId }, isSent =>
        {
            if (!isSent)
                return;
            _appliedClans.Add(corpsId);
            UpdateCallback.Raise();
        });
    }

    /// <summary>The player has applied to this clan, and has not got an answer yet.</summary>
    public bool HasApplied(string corpsId) => _appliedClans.Contains(corpsId);

    /// <summary>Accepts or rejects a player's application.</summary>
    public void ReqCheckJoinCorps(string playerId, bool agree)
    {
        if (LacksPermission(Msg.CORPSPRIVILEGETYPE.Member))
            return;
        Server.Request<Msg.CSRspCheckJoinCorps>(new Msg.CSReqCheckJoinCorps { ApplyId = playerId, Agree = agree }, answer =>
        {
            // The ID is missing if the server only confirms the request.
            if (agree && answer is { Agree: false, ApplyId: not "" })
                LobbyHost.Ui.Tip(Texts.Get("Corps_FoundAnother", PlayerInfoManager.Instance.GetPlayerInfo(playerId).UserName));
        });
    }

    public void ReqChangeJob(string memberId, Msg.CORPSMEMBERTYPE job)
    {
        if (!LacksPermission(Msg.CORPSPRIVILEGETYPE.Grant) && memberId != Self.UserId)
            Server.RequestAndWait(new Msg.CSReqGrantTitle { Id = memberId, Type = job });
    }

    public void ReqKickOffPlayer(string memberId)
    {
        if (!LacksPermission(Msg.CORPSPRIVILEGETYPE.Member) && memberId != Self.UserId)
            Server.RequestAndWait(new Msg.CSReqCorpsKickOff { Id = memberId });
    }

    public void ReqLeaveCorps() => Server.RequestAndWait(new Msg.CSReqQuitCorps());

    /// <summary>The player replaces a captain who has been absent for long.</summary>
    public void ReqReplaceCorpCaptain(string newCaptainId) => Server.RequestAndWait(
        new Msg.CSReqReplaceCorpCaptain { NewCaptainId = newCaptainId }, refused: _ => "Corps_ReplaceFailure");

    [OnMessage]
    private void RspCreateCorps(Msg.CSRspCreateCorps rsp) => InitCorpsInfo(rsp.Corps);

    [OnMessage]
    private void RspApplyCorps(Msg.CSRspApplyCorps rsp) => LobbyHost.Ui.Tip(Texts.Get("Corps_SentJoinReq"));

    [OnMessage]
    private void RspQuitCorps(Msg.CSRspQuitCorps rsp) => LobbyHost.Ui.Tip(Texts.Get("Corps_LeaveCorps"));

    [OnMessage]
    private void RspReplaceCaptain(Msg.CSRspReplaceCorpCaptain rsp)
    {
        LobbyHost.Ui.Tip(Texts.Get("Corps_ReplaceSuccessful"));
        ReplaceJob(Self.UserId, Msg.CORPSMEMBERTYPE.Captain);
        UpdateCallback.Raise();
    }

    /// <summary>The player's own application was accepted.</summary>
    [OnMessage]
    private void NtfJoinCorps(Msg.CSNtfJoinCorps joined)
    {
        InitCorpsInfo(joined.Corps);
        if (SelfCorpsInfo is { } corps)
            LobbyHost.Ui.Tip(Texts.Get("Corps_Joined", corps.Name));
    }

    /// <summary>An application was answered.</summary>
    [OnMessage]
    private void NtfPlayerJoinCorps(Msg.CSNtfPlayerJoinCorps answer)
    {
        if (!Inited)
        {
            if (answer.Id == Self.UserId)
                OnRejected();
            return;
        }
        _joinReqList.RemoveAll(application => application.Id == answer.Id);
        if (answer.Join)
            AddMember(answer.Id);
        UpdateCallback.Raise();
    }

    // The message does not name the clan, so all applications are cleared. Applying to a clan again is harmless.
    private void OnRejected()
    {
        _appliedClans.Clear();
        LobbyHost.Ui.Tip(Texts.Get("Corps_TurnedAway"));
        UpdateCallback.Raise();
    }

    [OnMessage]
    private void NtfApplyCorps(Msg.CSNtfApplyCorps application)
    {
        if (!_joinReqList.Exists(other => other.Id == application.Id))
            _joinReqList.Add(new(application.Id, ServerClock.Instance.GetSvrTime()));
        UpdateCallback.Raise();
    }

    [OnMessage]
    private void NtfKickOff(Msg.CSNtfCorpsKickOff kicked)
    {
        if (!Inited)
            return;
        RemoveMember(kicked.Id);
        if (kicked.Id == Self.UserId)
            LobbyHost.Ui.Tip(Texts.Get("Corps_SelfKickOff"));
    }

    [OnMessage]
    private void NtfQuitCorps(Msg.CSNtfQuitCorps member)
    {
        if (Inited)
            RemoveMember(member.Id);
    }

    [OnMessage]
    private void NtfGrantTitle(Msg.CSNtfGrantTitle grant)
    {
        if (!Inited)
            return;
        ReplaceJob(grant.Id, grant.Type);
        if (grant.Id == Self.UserId)
            LobbyHost.Ui.Tip(Texts.Get("Corps_SelfJobChange", GetJobName(grant.Type)));
        UpdateCallback.Raise();
    }

    [OnMessage]
    private void NtfReplaceCaptain(Msg.CSNtfReplaceCorpCaptain notification)
    {
        if (SelfCorpsInfo == null)
            return;
        SelfCorpsInfo.ReplaceState = notification.CanReplace ? Msg.CORPSCAPTAINREPLACE_TYPE.All : Msg.CORPSCAPTAINREPLACE_TYPE.Null;
        if (!notification.CanReplace)
            ReplaceJob(notification.NewCaptainId, Msg.CORPSMEMBERTYPE.Captain);
        UpdateCallback.Raise();
    }

    private void AddMember(string userId)
    {
        if (GetMember(userId) != null)
            return;
        var member = new CorpsMemberInfo(userId);
        _memberList.Add(member);
        SelfCorpsInfo!.MemberCnt = (uint)_memberList.Count;
        member.PlayerInfo.SetCorps(SelfCorpsInfo.Id, SelfCorpsInfo.Name);
    }

    private void RemoveMember(string userId)
    {
        if (GetMember(userId) is not { } member)
            return;
        _memberList.Remove(member);
        member.PlayerInfo.SetCorps("", "");
        SelfCorpsInfo!.MemberCnt = (uint)_memberList.Count;
        if (userId == Self.UserId)
        {
            ClearSelfCorpsInfo();
            ClearCorpsInfo();
        }
        UpdateCallback.Raise();
    }

    /// <summary>Changes a member's job. If a new captain is appointed, the previous one becomes an ordinary member.</summary>
    private void ReplaceJob(string memberId, Msg.CORPSMEMBERTYPE job)
    {
        if (job == Msg.CORPSMEMBERTYPE.Captain)
        {
            foreach (var member in _memberList.Where(member => member.Job == Msg.CORPSMEMBERTYPE.Captain))
                member.Job = Msg.CORPSMEMBERTYPE.Null;
            SelfCorpsInfo?.Captain = memberId;
        }
        GetMember(memberId)?.Job = job;
    }
}
