using Skirmish.Lobby;

namespace Skirmish.Scenes;

/// <summary>Sample data of a ranked battle that the player has won, with all kinds of rewards.</summary>
public static class SampleResult
{
    private static readonly string[] People = ["You", "Pip", "Miss Pincushion", "Old Ladle", "Crumb", "Mr Matchbox"];

    public static BattleEvalData Make()
    {
        var fighters = Tables.Roles.Datas.Select(role => role.Id).ToArray();
        var stats = People.Select((name, i) => new Msg.CSDTPvpPlayerStat
        {
            Id = name, UsrName = SampleData.EditText(name), HeadPic = (uint)i % 4 + 1, Lvl = 12 - (uint)i,
            LastRoleId = fighters[i % fighters.Length],
            KillNum = 9 - (uint)i, DeathNum = (uint)i, AssistKillNum = 3, Score = 123 - 10 * (uint)i,
            TotalOutputDamage = 14_200 - 900 * (uint)i, TotalDamage = 8000, TotalCure = 400 * (uint)i,
            Roles = { new Msg.CSDTRoleStat { Id = fighters[i % fighters.Length], UseTime = 170, Talents = { 0, 1 } } },
        }).ToArray();
        (stats[0].TitleIds[1], stats[0].TitleIds[15], stats[1].TitleIds[4], stats[4].TitleIds[3]) = (1, 2, 85_897, 12_400);
        return new(
            new()
            {
                Status = 1, Mode = Msg.PVPMODE.ModeRank, MapId = 1004, Duration = 190, Camp1Score = 5, Camp2Score = 3,
                CampResult = new()
                {
                    Camp =
                    {
                        new Msg.CSDTCampData { Camp = 1, WinType = Msg.WINTYPE.Win, PlayerStat = { stats[..3] } },
                        new Msg.CSDTCampData { Camp = 2, Rank = 1, PlayerStat = { stats[3..] } },
                    },
                },
                Stat = new() { MMR = 268, Cup = 3 }, MMRChangeOne = 24, MMRCupAdd = 9, MMRAward = 5,
                Award =
                {
                    new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { 140 } }, new Msg.Award { Type = Msg.ITEMTYPE.Medal, Para = { 8 } },
                },
                RoleExpChange = { new Msg.CSDTRoleExpChange { Id = fighters[0], AwardExp = 80, LeftExp = 40 } },
                TeamAdd = 10, EvalWeekMoney = 900, EvalWeekMoneyLimit = 5000, EvalWeekMedal = 40, EvalWeekMedalLimit = 150,
                EvalWeekRoleExp = 400, EvalWeekRoleExpLimit = 3000,
                CanBuyStreakFailPackage = true,
            },
            BeforeLevel: 12, PreDanLv: 2, PreMMRValue: 230, IsFirstWin: true);
    }
}
