namespace Skirmish.Client;

/// <summary>The profile page for the challenge modes.</summary>
[ResourceConfig("UI/Hall/PlayerInfo/UIHallPlayerInfoBR")]
public sealed class UIHallPlayerInfoBR : PlayerRecordPage
{
    protected override void Refresh() => ShowFigures(
        ("Card_BR", Info.BRCnt),
        ("Card_BRWon", Info.BRTWinCnt),
        ("PI_PecBR", Percent(Info.BRCnt == 0 ? 0 : (double)Info.BRTWinCnt / Info.BRCnt)),
        ("Card_BRKills", Info.BRMaxKillCnt),
        ("Card_BRStreak", Info.MaxWiningEscapeStreak),
        ("Card_BRWeek", Info.MaxWiningEscapeWeek),
        ("Card_Pve", Info.PveCnt),
        ("Card_PveBest", Info.PveMaxScore));
}
