using Skirmish.Lobby;

namespace Skirmish.Scenes;

/// <summary>Sample data of a clan that the player leads, with posts of its members.</summary>
public static class SampleClan
{
    private static readonly string[] Members =
        ["You", "Pip", "Dusty", "Crumb", "Bobbin", "Old Ladle", "Tilly Thimble", "Mr Matchbox", "Aunt Hatpin"];

    public static Msg.CSNtfCorps Make()
    {
        var now = ServerClock.Instance.GetSvrTime();
        return new()
        {
            Corps = new()
            {
                Id = "1004", Name = SampleData.EditText("Button Box"),
                Desc = SampleData.EditText("We hold things together. Bring thread, or bring cake."),
                Logo = 1_030_300, LevelLimit = 3,
                Level = 3, Contribute = 2600, DayContribute = 430, WeekWinCount = 17, AttrList = { 1, 0, 1 },
                Members =
                {
                    Members.Select((id, i) => new Msg.CSDTCorpsMember
                    {
                        Id = id, Type = (Msg.CORPSMEMBERTYPE)Math.Max(0, 2 - i), WeekContribute = (uint)(i * 37 % 90),
                        TotalContribute = (uint)(900 - i * 70), WinCount = (uint)(i * 5 % 4),
                    }),
                },
                ApplyList =
                {
                    new Msg.CSDTCorpsApplyMember { Id = "Miss Pincushion", Ts = now - 900 },
                    new Msg.CSDTCorpsApplyMember { Id = "Wick", Ts = now - 200_000 },
                },
                ChatList =
                {
                    CreateMessage(now - 90_000, Msg.CORPSCHATTYPE.Join, "You", "Dusty"),
                    CreateMessage(now - 89_000, Msg.CORPSCHATTYPE.Null, "Dusty", "Is there a hook for my coat?"),
                    CreateMessage(now - 88_990, Msg.CORPSCHATTYPE.Null, "You", "The third one. Mind the step, and do not wake the moth."),
                    CreateMessage(now - 4000, Msg.CORPSCHATTYPE.Upgrade, "3"),
                    CreateMessage(now - 3900, Msg.CORPSCHATTYPE.GrantTitle, "You", "Pip", "1"),
                    CreateMessage(now - 60, Msg.CORPSCHATTYPE.Null, "Pip", "Who is coming for a round in the Potting Yard?"),
                },
            },
            RecruitList =
            {
                CreateRecruitment("Tansy", 2_010_702, "Crumb Club", "More cake than people. Please help.", now - 9000),
                CreateRecruitment("Lorn", 4_050_503, "Night Shift", "Cannot sleep? Neither can we.", now - 300),
            },
        };
    }

    private static Msg.CSDTCorpsChat CreateMessage(long time, Msg.CORPSCHATTYPE type, params string[] para) => new()
    {
        Ts = time, Type = type, Para = { type == Msg.CORPSCHATTYPE.Null ? [para[0], SampleData.EditText(para[1])] : para },
    };

    private static Msg.CSDTCorpsRecruit CreateRecruitment(string who, uint logo, string name, string words, long time) => new()
    {
        Id = who, Ts = time,
        Content = new CorpsRecruitInfo
        {
            CorpsId = "1", CorpsName = SampleData.EditText(name), LogoId = logo, Lvl = 2, LvlLimit = 5, Msg = SampleData.EditText(words),
        }.Write(),
    };
}
