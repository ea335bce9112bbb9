namespace Skirmish.Lobby;

/// <content>Changes that officers make. The server announces them to all members, including the officer.</content>
public sealed partial class CorpsManager
{
    public const int AttrTypeCnt = 3;

    public void ReqChangeLogo(uint logoId)
    {
        if (SelfCorpsInfo != null && SelfCorpsInfo.LogoId != logoId && !LacksPermission(Msg.CORPSPRIVILEGETYPE.Logo))
            Server.Request(new Msg.CSReqModifyCorpsSetting { Type = Msg.CORPSMODIFYTYPE.Logo, Logo = logoId });
    }

    public void ReqChangeDesc(string desc)
    {
        if (!LacksPermission(Msg.CORPSPRIVILEGETYPE.Desc))
            Server.Request(new Msg.CSReqModifyCorpsSetting { Type = Msg.CORPSMODIFYTYPE.Desc, Desc = desc });
    }

    public void ReqChangeLvlLimit(uint lvlLimit)
    {
        if (!LacksPermission(Msg.CORPSPRIVILEGETYPE.LevelLimit))
            Server.Request(new Msg.CSReqModifyCorpsSetting { Type = Msg.CORPSMODIFYTYPE.Levellimit, LevelLimit = lvlLimit });
    }

    /// <param name="done">Called with false if the server refuses the name.</param>
    public void ReqChangeName(string name, Action<bool>? done = null)
    {
        if (!LacksPermission(Msg.CORPSPRIVILEGETYPE.SetName))
            Server.RequestAndWait(new Msg.CSReqSetCorpsName { Name = name }, done);
    }

    /// <param name="points">Points to add, one number for each attribute.</param>
    public void ReqAddAttrPoint(IReadOnlyCollection<uint> points)
    {
        if (points.Count == AttrTypeCnt && !LacksPermission(Msg.CORPSPRIVILEGETYPE.Attr))
            Server.RequestAndWait(new Msg.CSReqAddCorpsAttr { AttrList = { points } });
    }

    public void ReqResetAttrPoint()
    {
        if (!LacksPermission(Msg.CORPSPRIVILEGETYPE.Attr)
            && AwardConsumeHandler.CheckCanConsume(Tables.CommonCfgInfo.ResetCorpsAttrConsumes, showTips: true))
            Server.RequestAndWait(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqResetCorpsAttr });
    }

    [OnMessage]
    private void RspModifySetting(Msg.CSRspModifyCorpsSetting rsp)
    {
        if (rsp.Type == Msg.CORPSMODIFYTYPE.Logo)
            LobbyHost.Ui.Tip(Texts.Get("SaveSuccess"));
    }

    [OnMessage]
    private void RspSetName(Msg.CSRspSetCorpsName rsp)
    {
        LobbyHost.Ui.Tip(Texts.Get("CorpsNameSuccess"));
        Rename(rsp.Name);
        UpdateCallback.Raise();
    }

    [OnMessage]
    private void RspResetAttr(Msg.CSRspResetCorpsAttr rsp) => LobbyHost.Ui.Tip(Texts.Get("Corps_AttrResetSuccess"));

    [OnMessage]
    private void NtfModifyData(Msg.CSNtfModifyCorpsData data)
    {
        if (SelfCorpsInfo == null)
            return;
        switch (data.Type)
        {
            case Msg.CORPSMODIFYTYPE.Desc: SelfCorpsInfo.Desc = data.Desc; break;
            case Msg.CORPSMODIFYTYPE.Logo: SelfCorpsInfo.LogoId = data.Logo; break;
            case Msg.CORPSMODIFYTYPE.Levellimit: SelfCorpsInfo.JoinLvlLimit = data.LevelLimit; break;
            case Msg.CORPSMODIFYTYPE.Attr: SelfCorpsInfo.Attrs = [.. data.AttrList]; break;
            case Msg.CORPSMODIFYTYPE.WeekWinCount: UpdateWins(data.PlayerId, data.WeekWinCount); break;
            case Msg.CORPSMODIFYTYPE.SetName: Rename(data.CorpsName); break;
        }
        UpdateCallback.Raise();
    }

    private void Rename(string name)
    {
        if (SelfCorpsInfo is not { } corps)
            return;
        corps.Name = name;
        _memberList.ForEach(member => member.PlayerInfo.SetCorps(corps.Id, name));
    }

    private void UpdateWins(string playerId, uint wins)
    {
        GetMember(playerId)?.WeekWinCnt += wins - WeekWinCnt;
        WeekWinCnt = wins;
    }
}
