/*
 * Runs the clan features, and a few features of neighbours and names, end to end: headless players
 * send requests to the server of a TestHost, and the assertions read the replies, the stored
 * accounts and the server's clans. xUnit creates a new instance of the class per test case, so
 * cases do not share a host. A typical test logs players in, founds a clan with CreateClan, adds
 * members with Join and then sends the requests it is about. To let time pass, a test raises
 * Server.ClockOffset, in seconds, and then calls _host.Run, because the server acts on the new
 * time only while it is running.
 */
using Google.Protobuf;
using Skirmish.Transport;

namespace Skirmish.Backend.Tests;

public sealed class ClanTests : IDisposable
{
    private const string Pip = "pip", Wick = "wick", Ada = "ada";

    private readonly TestHost _host = new();

    private GameServer Server => _host.Server;

    /// <summary>
    /// Searched again at each use through Pip's membership, so it shows the current state even
    /// after another member became captain. It must not be used before Pip has joined a clan or
    /// after Pip has left it.
    /// </summary>
    private Clan Clan => Clans.Of(Server, Pip)!;

    [Fact]
    public void Creating_a_clan_requires_a_unique_name_and_its_price()
    {
        var pip = _host.LogIn(Pip);
        var money = Login(Pip).Base.Money;
        (string Name, string Desc)[] invalid =
            [("", "x"), ("123", "x"), ("button box", "x"), (new string('x', 17), "x"), ("Owls", ""), ("Owls", new string('x', 500))];
        // Four bad names with a valid description, then two bad descriptions with a valid name.
        // Any result but success will do, as the exact error is not part of the test.
        foreach (var (name, desc) in invalid)
            Assert.NotEqual(Msg.RESULT.Success, CreateClan(pip, name, desc).ErrCode);
        // A refused attempt must not cost anything.
        Assert.Equal(money, Login(Pip).Base.Money);

        // Tags and format placeholders must be stored as they were typed. The single member is the
        // founder.
        var corps = CreateClan(pip, "<b>Owls</b>", "We are up {0}.").CreateCorps.Corps;
        Assert.Equal(("<b>Owls</b>", "We are up {0}.", 1), (corps.Name, corps.Desc, corps.Members.Count));
        Assert.Equal(money - 2000, Login(Pip).Base.Money);
        // Pip's membership is reported here, not the similar name or the money.
        Assert.Equal(Msg.RESULT.AlreadyJoinCorps, CreateClan(pip, "Owls", "x").ErrCode);
        // The search text has neither the tags nor the capital letter of the stored name, so the
        // search must ignore both.
        Assert.Equal(corps.Id, Request(pip, new Msg.CSReqCorpsInfo { IdOrName = "owls" }).CorpsInfo.Corps.Single().Id);
        // The new name differs from the old one only in case. A clan's own name must not count as
        // taken when it is renamed.
        Assert.Equal("<b>OWLS</b>", Request(pip, new Msg.CSReqSetCorpsName { Name = "<b>OWLS</b>" }).SetCorpsName.Name);
    }

    [Fact]
    public void The_list_of_clans_is_sorted_by_rank()
    {
        var pip = _host.LogIn(Pip);
        CreateClan(pip, "Owls", "x");
        // Without IdOrName, the request returns the whole list: the clans of the neighbours and
        // the one just created.
        var levels = Request(pip, new Msg.CSReqCorpsInfo()).CorpsInfo.Corps.Select(corps => corps.Level).ToArray();
        Assert.Equal(Neighbours.Instance.Clans.Length + 1, levels.Length);
        // Compares the list with its own sorted copy, so clans of equal level may be in any order.
        Assert.Equal(levels.OrderDescending(), levels);
    }

    [Fact]
    public void The_server_checks_the_permissions_of_members()
    {
        var (pip, wick, ada) = (_host.LogIn(Pip), _host.LogIn(Wick), _host.LogIn(Ada));
        var id = CreateClan(pip, "Owls", "x").CreateCorps.Corps.Id;
        Join(pip, wick, id);
        Join(pip, ada, id);

        // The server rejects all of these from an ordinary member, and from the captain where they make no sense.
        Assert.All(new IMessage[]
        {
            new Msg.CSReqCorpsKickOff { Id = Ada },
            new Msg.CSReqCorpsKickOff { Id = Pip },
            new Msg.CSReqGrantTitle { Id = Wick, Type = Msg.CORPSMEMBERTYPE.Captain },
            new Msg.CSReqModifyCorpsSetting { Type = Msg.CORPSMODIFYTYPE.Desc, Desc = "Mine" },
            new Msg.CSReqSetCorpsName { Name = "Mine" },
            new Msg.CSReqAddCorpsAttr { AttrList = { 1, 0, 0 } },
            new Msg.CSReqReplaceCorpCaptain { NewCaptainId = Wick },
            Post(id, "x"),
        }, request => Assert.NotEqual(Msg.RESULT.Success, Request(wick, request).ErrCode));
        // The refused requests must not have changed anything either: name, description, captain
        // and all three members are as before.
        Assert.Equal(("Owls", "x", Pip, 3), (Clan.Corps.Name, Clan.Corps.Desc, Clan.Captain, Clan.Corps.Members.Count));
        // A captain cannot quit while the clan has other members. The last member can, as another
        // test shows.
        Assert.NotEqual(Msg.RESULT.Success, Request(pip, new Msg.CSReqQuitCorps()).ErrCode);
        // In 32-bit arithmetic, uint.MaxValue + 2 wraps around to 1, so an unchecked sum would
        // look like a single point.
        Assert.NotEqual(Msg.RESULT.Success, Request(pip, new Msg.CSReqAddCorpsAttr { AttrList = { uint.MaxValue, 2, 0 } }).ErrCode);

        // Granting the title of captain hands over the role: Pip becomes an ordinary member, and
        // Wick may now send the kick that was refused above.
        Assert.Equal(Msg.RESULT.Success, Request(pip, new Msg.CSReqGrantTitle { Id = Wick, Type = Msg.CORPSMEMBERTYPE.Captain }).ErrCode);
        Assert.Equal((Wick, Msg.CORPSMEMBERTYPE.Null), (Clan.Captain, Clan.Get(Pip).Type));
        Assert.Equal(Msg.RESULT.Success, Request(wick, new Msg.CSReqCorpsKickOff { Id = Ada }).ErrCode);
        // The kick must reach both sides, Ada's own account and the member list, which shrinks
        // from three to two.
        Assert.Equal(("", 2), (Login(Ada).Corps.Id, Clan.Corps.Members.Count));
    }

    [Fact]
    public void Rejected_applicants_are_notified()
    {
        var (pip, wick) = (_host.LogIn(Pip), _host.LogIn(Wick));
        var received = new List<IMessage?>();
        // Subscribes before the application is sent, so that no notification can be missed.
        wick.Lobby.Received += msg => received.Add(Envelope.Unwrap(msg));
        Request(wick, new Msg.CSReqApplyCorps { Id = CreateClan(pip, "Owls", "x").CreateCorps.Corps.Id });
        // Agree is not set and therefore false, which makes this a rejection.
        Request(pip, new Msg.CSReqCheckJoinCorps { ApplyId = Wick });
        // The wait is the assertion. Protobuf messages are compared by value, so a newly created
        // message finds the received one.
        _host.Run(() => received.Contains(new Msg.CSNtfPlayerJoinCorps { Id = Wick }));
    }

    [Fact]
    public void A_clan_without_members_is_deleted_and_its_name_becomes_free()
    {
        var pip = _host.LogIn(Pip);
        var id = CreateClan(pip, "Owls", "x").CreateCorps.Corps.Id;
        // Leaves a recruitment post behind, so that the deletion of the clan has one to remove.
        Request(pip, Post(id, "Come in!"));
        Assert.Equal(Msg.RESULT.Success, Request(pip, new Msg.CSReqQuitCorps()).ErrCode);
        Assert.Null(Server.Store.Find<Clan>(id));
        Assert.DoesNotContain(Clans.Book(Server).Posts, post => post.Id == Pip);
        // Provides exactly the price of a clan, so that the second attempt can only depend on the
        // name.
        Login(Pip).Base.Money = 2000;
        Assert.Equal(Msg.RESULT.Success, CreateClan(pip, "Owls", "x").ErrCode);
    }

    [Fact]
    public void Recruitment_posts_contain_the_servers_data_of_the_clan()
    {
        var pip = _host.LogIn(Pip);
        CreateClan(pip, "Owls", "x");
        // Post claims the clan name "Cake" and the given id. The server must replace both with its
        // own data and keep only the text.
        Assert.Equal(Msg.RESULT.Success, Request(pip, Post("1001", "Free cake")).ErrCode);
        var post = CorpsRecruitInfo.Read(Clans.Book(Server).Posts[^1].Content)!;
        Assert.Equal((Clan.Corps.Id, "Owls", "Free cake"), (post.CorpsId, post.CorpsName, post.Msg));
        // No time has passed since the first post, so the waiting time applies.
        Assert.Equal(Msg.RESULT.TimeCd, Request(pip, Post("1001", "More cake")).ErrCode);
    }

    [Fact]
    public void Neighbours_apply_a_limited_number_of_times_and_not_after_a_rejection()
    {
        var pip = _host.LogIn(Pip);
        CreateClan(pip, "Owls", "x");
        var first = "";
        for (var i = 0; i < 20; i++)
        {
            // One step per hour, 20 in all. The clock moves first, and the run afterwards lets
            // neighbours react to it.
            Server.ClockOffset += 60 * 60;
            _host.Run(0.1);
            if (Clan.Corps.ApplyList.FirstOrDefault()?.Id is not { } applicantId)
                continue;
            // Agree is evaluated before the next line sets first. The first applicant is therefore
            // rejected, and later ones are accepted.
            Request(pip, new Msg.CSReqCheckJoinCorps { ApplyId = applicantId, Agree = first != "" });
            first = first == "" ? applicantId : first;
        }
        // The count includes Pip, so two to six neighbours were accepted during the 20 hours.
        Assert.InRange(Clan.Corps.Members.Count, 3, 7);
        // Had the rejected neighbour applied again, the loop would have accepted the application.
        Assert.Null(Clan.Find(first));
    }

    [Fact]
    public void A_clan_of_neighbours_accepts_applicants_and_notifies_them()
    {
        var pip = _host.LogIn(Pip);
        // A level limit of 1 admits a new account.
        var clan = Clans.All(Server).First(clan => clan.Corps.LevelLimit == 1);
        // Success only means that the application was received. The membership follows later, so
        // the test waits for it below.
        Assert.Equal(Msg.RESULT.Success, Request(pip, new Msg.CSReqApplyCorps { Id = clan.Corps.Id }).ErrCode);
        Server.ClockOffset += 10;
        _host.Run(() => Clans.Of(Server, Pip) != null);
        Assert.Equal(clan.Corps.Name, Login(Pip).Corps.Name);

        // The clan must have spent exactly the attribute points that its level grants.
        Assert.Equal(clan.Level.Attr, clan.Corps.AttrList.Sum(points => points));

        // Neighbours are active at different times of the day, and all of them contribute.
        var before = clan.Corps.Members.Sum(member => member.TotalContribute);
        // 144 steps of ten minutes are one day. A single jump of 24 hours would skip the times at
        // which members are active.
        for (var i = 0; i < 144; i++)
        {
            Server.ClockOffset += 10 * 60;
            _host.Run(0.1);
        }
        Assert.InRange(clan.Corps.Members.Sum(member => member.TotalContribute) - before, 500, 3000);
    }

    [Fact]
    public void Weekly_contributions_and_wins_fill_a_chest_that_each_member_opens_once()
    {
        var (pip, wick) = (_host.LogIn(Pip), _host.LogIn(Wick));
        Join(pip, wick, CreateClan(pip, "Owls", "x").CreateCorps.Corps.Id);
        for (var i = 0; i < 12; i++)
            Settlement.Settle(Server, Pip, Victory(Pip));
        // All twelve wins are counted, but 100 is not a multiple of 12, so the contribution is not
        // simply a fixed amount per win.
        Assert.Equal((100u, 100u, 12u), (Login(Pip).Corps.Contribute, Clan.Corps.Contribute, Clan.Corps.WeekWinCount));

        // Leave ends the session, not the membership. Wick is offline when the week changes and
        // must get the chest nevertheless.
        wick.Leave();
        _host.Run(0.1);
        Server.ClockOffset += 7 * 24 * 60 * 60;
        _host.Run(0.1);
        // Both members get a chest of level 1 although only Pip has won battles, and the count of
        // wins starts again at zero.
        Assert.Equal((1u, 1u, 0u), (Login(Pip).Corps.WeekBoxLevel, Login(Wick).Corps.WeekBoxLevel, Clan.Corps.WeekWinCount));
        var chest = new Msg.CSReqGetCorpsAward();
        Assert.NotEmpty(Request(pip, chest).GetCorpsAward.Awards);
        Assert.NotEqual(Msg.RESULT.Success, Request(pip, chest).ErrCode);

        // The goods depend on the week, so they are looked up after the week has changed.
        var goods = Tables.GetCorpsGoods(Login(Pip).WeekIndex)[0];
        var before = Login(Pip).Corps.Contribute;
        var buy = new Msg.CSReqBuyCorpsGoods { Id = goods.Id };
        Assert.Equal(Msg.RESULT.Success, Request(pip, buy).ErrCode);
        Assert.NotEqual(Msg.RESULT.Success, Request(pip, buy).ErrCode);
        // The second purchase was refused, so the price is subtracted only once.
        Assert.Equal(before - goods.Contribute, Login(Pip).Corps.Contribute);
    }

    [Fact]
    public void Each_level_of_the_weekly_chest_is_worth_its_wins()
    {
        var charms = Tables.CorpsBoxes.Datas
            .Select(row => Tables.GetBoxDataById(row.BoxId, 1)!.DescItems)
            .Select(items => items.First(item => item.Type == Msg.BOXDESCTYPE.CardCount).Count).ToList();
        // Equal only if the counts strictly increase: 10, 20, 20 would become 10, 20 and fail, and
        // so would 20, 10.
        Assert.Equal(charms.Distinct().Order(), charms);
    }

    [Fact]
    public void Members_who_leave_receive_the_unopened_chest_by_mail()
    {
        var (pip, wick) = (_host.LogIn(Pip), _host.LogIn(Wick));
        Join(pip, wick, CreateClan(pip, "Owls", "x").CreateCorps.Corps.Id);
        // Sets the level directly instead of playing for a week.
        Login(Wick).Corps.WeekBoxLevel = 1;
        Request(wick, new Msg.CSReqQuitCorps());
        // The latest mail is the last of the list.
        var mail = Server.Store.Get<Account>(Wick).Mails[^1];
        Assert.Equal(Chests.Award(Tables.GetCorpsBox(1)!.BoxId), mail.Awards.Single());
    }

    [Fact]
    public void The_name_of_a_clan_is_shown_literally_in_its_mails()
    {
        var (pip, wick) = (_host.LogIn(Pip), _host.LogIn(Wick));
        Join(pip, wick, CreateClan(pip, "<b>Owls</b>", "x").CreateCorps.Corps.Id);
        Request(pip, new Msg.CSReqCorpsKickOff { Id = Wick });
        var mail = Server.Store.Get<Account>(Wick).Mails[^1];
        // A zero-width space after each "<" keeps the tag from being read as markup, and the
        // visible text stays the same. The comparison must be ordinal because cultural comparisons
        // may ignore invisible characters.
        Assert.StartsWith("<\u200Bb>Owls<\u200B/b>", mail.Content, StringComparison.Ordinal);
    }

    [Fact]
    public void Wins_with_neighbours_count_for_the_current_week()
    {
        // A Tuesday. The player applies, and is offline when the clan accepts.
        var pip = _host.LogIn(Pip);
        Request(pip, new Msg.CSReqApplyCorps { Id = Clans.All(Server).First(clan => clan.Corps.LevelLimit == 1).Corps.Id });
        pip.Leave();
        _host.Run(0.1);
        // Two whole weeks, so it is a Tuesday again when Pip returns and becomes a member.
        Server.ClockOffset += 14 * Calendar.SecondsPerDay;
        _host.LogIn(Pip);
        _host.Run(() => Clans.Of(Server, Pip) != null);
        for (var i = 0; i < 12; i++)
            Settlement.Settle(Server, Pip, Victory(Pip));
        Server.ClockOffset += Calendar.SecondsPerDay;
        _host.Run(0.1);
        // The change of day must not discard the wins as if they belonged to an earlier week.
        // Neighbours may have added wins of their own, hence no exact number.
        Assert.True(Clan.Corps.WeekWinCount >= 12);
        // Together with the day above, seven days have passed since the wins, so a new week has
        // begun and the chest is due.
        Server.ClockOffset += 6 * Calendar.SecondsPerDay;
        _host.Run(0.1);
        Assert.NotEqual(0u, Login(Pip).Corps.WeekBoxLevel);
    }

    [Fact]
    public void An_inactive_captain_can_be_replaced()
    {
        var (pip, wick) = (_host.LogIn(Pip), _host.LogIn(Wick));
        Join(pip, wick, CreateClan(pip, "Owls", "x").CreateCorps.Corps.Id);
        pip.Leave();
        _host.Run(0.1);
        Login(Wick).Base.Diamond = 100;
        var request = new Msg.CSReqReplaceCorpCaptain { NewCaptainId = Wick };
        var status = Msg.CORPSCAPTAINREPLACE_TYPE.Null;
        // Other messages have no clan status and leave the last known one unchanged.
        wick.Lobby.Received += msg => status = msg.Ntf?.Corps?.Corps?.CaptainStatus ?? status;
        Server.ClockOffset += 8 * 24 * 60 * 60;
        _host.Run(() => status == Msg.CORPSCAPTAINREPLACE_TYPE.Vice);
        // After eight days only the status Vice is reached, and Wick has no title. After sixteen
        // days it is All, and the same request succeeds.
        Assert.NotEqual(Msg.RESULT.Success, Request(wick, request).ErrCode);
        Server.ClockOffset += 8 * 24 * 60 * 60;
        _host.Run(() => status == Msg.CORPSCAPTAINREPLACE_TYPE.All);
        Assert.Equal(Msg.RESULT.Success, Request(wick, request).ErrCode);
        // Wick had exactly 100 diamonds, so zero proves both the price and that the refused
        // attempt was free.
        Assert.Equal((Wick, 0u), (Clan.Captain, Login(Wick).Base.Diamond));
        Assert.Contains(Server.Store.Get<Account>(Pip).Mails, mail => mail.Title == Tables.GlobalCfgInfo.CorpsCaptainReplacedMailTitle);
    }

    [Fact]
    public void Neighbours_follow_back()
    {
        var pip = _host.LogIn(Pip);
        var before = Login(Pip).Extra.FollowerCnt;
        // Not mutual yet: the neighbour follows back only after some time has passed, which the
        // next lines provide.
        Assert.False(Request(pip, new Msg.CSReqFollowPlayer { Id = "n_fitch" }).FollowPlayer.FollowInfo.IsMutual);
        Server.ClockOffset += 10;
        _host.Run(0.1);
        // An id that belongs to nobody must neither appear in the list of followers nor count as
        // one.
        Server.Store.Get<Account>(Pip).Neighbours.Insert(0, "n_unknown");
        var followers = Request(pip, new Msg.CSReqFollowerList { Cnt = before + 1 }).FollowerList.Followers;
        Assert.Equal((before + 1, "n_fitch"), (Login(Pip).Extra.FollowerCnt, followers[^1].Id));
        Assert.Equal(Login(Pip).Extra.FollowerCnt, (uint)followers.Count);
    }

    /// <summary>
    /// Case is ignored, and a name matches only from its beginning: "itch" is inside the name and
    /// finds nobody. The expected null stands for a reply without player details.
    /// </summary>
    [Theory]
    [InlineData("FITCH", "n_fitch")]
    [InlineData("n_fitch", "n_fitch")]
    [InlineData("fitch buckle", "n_fitch")]
    [InlineData("itch", null)]
    [InlineData(" ", null)]
    public void Players_are_found_by_id_or_by_the_beginning_of_their_name(string searchText, string? found) =>
        Assert.Equal(found, Request(_host.LogIn(Pip), new Msg.CSReqPlayerDetailInfo { IdUsrName = searchText }).PlayerDetailInfo?.Base.Id);

    /// <summary>
    /// Names count as equal if they look alike. Case, spaces and invisible characters are ignored,
    /// and Cyrillic letters or digits that resemble Latin letters are treated as these. The last
    /// name is Cyrillic throughout and looks different, so it is free.
    /// </summary>
    [Theory]
    [InlineData("ilona", true)]
    [InlineData("Il ona", true)]
    [InlineData("Il\u200Bona", true)]
    [InlineData("Ilona\u3164", true)]
    [InlineData("\u0406l\u043En\u0430", true)]
    [InlineData("l1Ona", true)]
    [InlineData("Ilana", false)]
    [InlineData("\u0418\u043B\u043E\u043D\u0430", false)]
    public void Names_are_unique(string name, bool isTaken)
    {
        Request(_host.LogIn(Ada), new Msg.CSReqUsrNameSet { UsrName = "Ilona" });
        Assert.Equal(isTaken, Request(_host.LogIn(Pip), new Msg.CSReqUsrNameSet { UsrName = name }).ErrCode == Msg.RESULT.UsrnameUsed);
    }

    /// <summary>
    /// The expected answers are templates, so {name} is not filled in yet.
    /// </summary>
    [Theory]
    [InlineData("Hello there", "Hello, {name}!")]
    [InlineData("HELP! How do I win?", "Winning suits you. Do it again.")]
    [InlineData("What's up?", "Dusty, but well. And you?")]
    [InlineData("Chinchilla", "One moment, the kettle is singing.")]
    public void Neighbours_reply_to_the_content_of_a_message(string text, string answer) =>
        Assert.Contains(answer, TownTalk.Instance.FindAnswers(text));

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Tests also write through this record, for example to set money or diamonds, and the server
    /// then works with the changed values.
    /// </summary>
    private Msg.CSRspLogin Login(string name) => Server.Store.Get<Account>(name).Login;

    private Msg.CSRspBody Request(HeadlessPlayer player, IMessage request) => _host.Request(player, request);

    /// <summary>
    /// LevelLimit = 1 lets new accounts apply, which Join depends on.
    /// </summary>
    private Msg.CSRspBody CreateClan(HeadlessPlayer player, string name, string desc) =>
        Request(player, new Msg.CSReqCreateCorps { Name = name, Desc = desc, LevelLimit = 1 });

    private static Msg.CSReqWorldChat Post(string clan, string text) => new()
    {
        Type = Msg.WORLDCHAT_TYPE.Recruit, Content = new CorpsRecruitInfo { CorpsId = clan, CorpsName = "Cake", Msg = text }.Write(),
    };

    /// <summary>
    /// Joining takes two requests: the player applies, then the captain agrees. The captain must be
    /// logged in, and the player's name serves as account id.
    /// </summary>
    private void Join(HeadlessPlayer captain, HeadlessPlayer player, string clan)
    {
        Request(player, new Msg.CSReqApplyCorps { Id = clan });
        Assert.Equal(Msg.RESULT.Success, Request(captain, new Msg.CSReqCheckJoinCorps { ApplyId = player.Name, Agree = true }).ErrCode);
    }

    /// <summary>
    /// The outcome of a won battle, passed directly to Settlement.Settle so that no battle has to
    /// be played.
    /// </summary>
    private static BattleOutcome Victory(string id) => new(
        Msg.PVPMODE.Normal, Msg.MAPTYPE.Kill, new() { WinType = Msg.WINTYPE.Win }, new() { Id = id, LastRoleId = 11 },
        WasAway: false, IsFirstWin: false);
}
