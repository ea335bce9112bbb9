using Google.Protobuf;
using Skirmish.Client;
using Skirmish.Lobby;
using Skirmish.Transport;

namespace Skirmish.Scenes;

/// <summary>A lobby with sample data, and a fake server that accepts every request and replies in the next frame.</summary>
public sealed class SampleLobby : Component, ILobbyLink
{
    private readonly SampleData _sampleData = new(seed: 7);
    private readonly List<CSTcpMsg> _replies = [];

    /// <summary>Puts the player and two friends into a room of this mode.</summary>
    public static void EnterRoom(Msg.PVPMODE mode) => Server.Receive(Envelope.Wrap(new Msg.CSRspJoinTeam
    {
        TeamId = 4711, Mode = mode, Captain = "You", Ids = { "Pip", "Dusty" }, ReadyIds = { "Pip" },
        Slots = { [1] = "You", [2] = "Pip", [4] = "Dusty", [5] = "AI_5" }, RequestChangeSlotTimeOut = 15,
        Requests = { new Msg.CSDTRequestChangeSlot { Requester = "Dusty", Approver = "You", Ts = ServerClock.Instance.GetSvrTime() } },
    }));

    /// <summary>Starts the vote on the next map, with one vote given.</summary>
    public static void StartVote()
    {
        Server.Receive(Envelope.Wrap(new Msg.CSNtfVoteMapStart
        {
            Maps = { Msg.MAPTYPE.Kill, Msg.MAPTYPE.Football, Msg.MAPTYPE.Hook },
            Players =
            {
                new Msg.PvpPlayerData { Id = "You", UsrName = SampleData.EditText("You"), HeadPic = 1, Index = 1, Camp = 1 },
                new Msg.PvpPlayerData { Id = "Pip", UsrName = SampleData.EditText("Pip"), HeadPic = 2, Index = 2, Camp = 1 },
                new Msg.PvpPlayerData { Id = "Dusty", UsrName = SampleData.EditText("Dusty"), HeadPic = 3, Index = 3, Camp = 2 },
                new Msg.PvpPlayerData { Id = "AI_4", UsrName = SampleData.EditText("Bobbin"), Index = 4, Camp = 2 },
            },
        }));
        Server.Receive(Envelope.Wrap(new Msg.CSNtfVoteMap { Type = Msg.MAPTYPE.Football, Index = 2 }));
    }

    /// <summary>Stores the pictures that the client would otherwise download.</summary>
    public static void SavePictures()
    {
        var folder = $"{ResUtility.LocalizedDataPath}{ResUtility.StreamDir}/{FileDownloadMgr.NotVerFolder}";
        foreach (var picture in Package.List("art/Network"))
            Utility.SafeWriteAllBytes($"{folder}{Path.GetFileNameWithoutExtension(picture)}.png", Package.ReadBytes(picture)!);
    }

    void ILobbyLink.Send(CSTcpMsg msg, Action noReply)
    {
        if (Envelope.RecordOf(CSTcpMsg.ReplyTo(msg.Head.MsgId)) is { } reply)
            _replies.Add(Envelope.Wrap(_sampleData.Fill((IMessage)Activator.CreateInstance(reply)!, Envelope.Unwrap(msg))));
    }

    protected override void OnCreate()
    {
        (LobbyHost.Link, LobbyHost.Ui, LobbyHost.Activity) = (this, new LobbyUi(), new DesktopActivity());
        LobbyHost.Start();
        SavePictures();
        var account = new Msg.CSRspLogin
        {
            Id = "You", UsrName = SampleData.EditText("You"), ServerTime = 1_800_000_000,
            Base = new() { Lvl = 12, Money = 2800, Diamond = 60, HeadPic = 1, InviteCode = "TH1MBL" }, Extra = new() { SoulCrystal = 400 },
            MMRUpdateTime = AllDay(), EscapeOpenTime = AllDay(), PveOpenTime = AllDay(),
            MoneyAccumulate = new() { Cup = 1, StartTime = 1_799_980_000 },
            Lottery = new() { Ticket = 12, Lucky = 40 }, ChargeActivity = new() { Id = 1, State = Msg.CHARGEACTIVITYSTATE.CanGet },
            Role = new() { Roles = { new Msg.RoleData { Id = Tables.Roles.Datas[0].Id, Lvl = 3, CrystalPage = 1 } } },
            QuesInfo = new()
            {
                Group = 1, Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Diamond, Para = { 20 } } },
                Data = { CreateQuestion(1, single: true, "Yes", "No"),
                CreateQuestion(2, single: false, "Marbles", "Cheese", "The bell, when it is late") },
            },
            HeadPicList = { [1] = 0, [2] = 0, [3] = 0 }, HeadPicFrameList = { [1] = 0 },
            PropPages = { new Msg.CSDTPropPage { Mode = Msg.PVPMODE.Pve, Ids = { 3, 4, 8 } } },
            StreakFailPackage = new() { CanBuyPackage = true, PackageEndTime = 1_800_080_000 },
            CrystalPages = new() { CrystalSlotsCount = 4, Pages = { [1] = new() { Crystals = { [1] = 1, [3] = 8 } } } },
        };
        SampleActivities.AddTo(account);
        account.Corps = new() { Id = "1004", Name = SampleData.EditText("Button Box"), Contribute = 130, TotalContribute = 460 };
        Purse.Give(account, SampleItems());
        SelfPlayerInfo.Instance.Login(account);
        Push(new Msg.CSNtfFollowList());
        Server.Receive(Envelope.Wrap(SampleClan.Make()));
        AddMail("Soup", "You came back! Most people run from my soup.", 100, isRead: false);
        AddMail("About the key", "It winds the big clock. Whoever holds it is chased by everybody else.", 0, isRead: true);
        EnterRoom(Msg.PVPMODE.Custom);
        StartVote();
        Server.Receive(Envelope.Wrap(new Msg.CSNtfNewFunction { GroupId = 2 }));
        Server.Receive(Envelope.Wrap(SampleActivities.FeaturePoll(account.ServerTime)));
        Push(new Msg.CSNtfTeamMsg());
        ChatMgr.Instance.AddInviteInfo("Pip", account.ServerTime, """{"RoomId": 4712, "RoomType": 5, "InviteDes": "Bring a spoon."}""");
        for (var i = 0; i < 30; i++)
            Push(new Msg.CSNtfWorldChat());
        Server.Receive(Envelope.Wrap(new Msg.CSRspPlayerDetailInfo
        {
            Base = new()
            {
                Id = "Pip", UsrName = SampleData.EditText("Pip"), Lvl = 23, HeadPic = 2, HeadPicFrame = 1,
                Sign = SampleData.EditText("I was not asleep."),
                FollowCnt = 12, FollowerCnt = 340, AchievementStar = 30, CorpsId = "1004", CorpsName = SampleData.EditText("Button Box"),
            },
            Stat = account.Stat,
        }));
        MomentsMgr.Instance.HotStates.RequestIfOutdated();
        foreach (var type in Enum.GetValues<Msg.CIRCLENOTICE_TYPE>())
        {
            var news = new Msg.CSDTCircleNotice
            {
                Id = (uint)type + 1, Type = type, Ts = account.ServerTime - 900,
                Para = { ["Id"] = "Pip", ["CircleId"] = "1", ["Message"] = SampleData.EditText("Not me!"), ["IsResponse"] = "0" },
            };
            Server.Receive(Envelope.Wrap(new Msg.CSNTFCircleNotice { Notice = news }));
        }
        OnUpdate();
        // Close the popups that open automatically.
        UIMenuManager.CloseAll();
    }

    protected override void OnUpdate()
    {
        var replies = _replies.ToArray();
        _replies.Clear();
        foreach (var reply in replies)
            Server.Receive(reply);
    }

    protected override void OnDestroy()
    {
        // A clicked button may have entered another state.
        HallState.Fsm.LeaveCurrentState();
        LobbyHost.Stop();
    }

    private static Msg.CSDTQuesData CreateQuestion(uint number, bool single, params string[] answers) => new()
    {
        Sequence = number, Single = single, Subject = "What do you like best in the Potting Yard?",
        Choices = { answers.Select((answer, i) => new Msg.QuesChoice { Index = (uint)i, Text = answer }) },
    };

    private static IEnumerable<Msg.Award> SampleItems()
    {
        foreach (var rune in Tables.Runes.Datas)
            yield return new() { Type = Msg.ITEMTYPE.Crystal, Para = { (int)rune.Id, (int)rune.Id % 7 } };
        foreach (var row in Tables.Expressions.Datas)
            yield return new() { Type = row.Type, Para = { (int)row.Id } };
        foreach (var prop in Tables.Props.Datas)
            yield return new() { Type = Msg.ITEMTYPE.InternalProp, Para = { (int)prop.Id, (int)prop.Id % 5 } };
        foreach (var card in Tables.ExperienceCards.Datas)
            yield return new() { Type = card.Type, Para = { (int)card.Id, (int)card.Id } };
        foreach (var coupon in Tables.Coupons.Datas)
            yield return new() { Type = Msg.ITEMTYPE.DiscountTicket, Para = { (int)coupon.Id, 1, 1_800_200_000 } };
    }

    private static Msg.CSDTTime AllDay() => new() { BegTime = "00:00:00", EndTime = "23:59:59" };

    private static void AddMail(string title, string content, int money, bool isRead)
    {
        var msg = new CSTcpMsg();
        msg.Head.MsgId = Msg.CSMsgID.NtfMails;
        var mail = new Msg.CSDTMail { Id = (uint)money + 1, Title = title, Content = content, IsRead = isRead, Ts = 1_799_800_000 };
        if (money > 0)
            mail.Awards.Add(new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { money } });
        msg.Ntf.Mails.Add(mail);
        Server.Receive(msg);
    }

    private void Push(IMessage push) => Server.Receive(Envelope.Wrap(_sampleData.Fill(push)));
}
