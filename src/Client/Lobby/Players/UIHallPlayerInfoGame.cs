namespace Skirmish.Client;

/// <summary>The profile page with the statistics of all modes except the league.</summary>
[ResourceConfig("UI/Hall/PlayerInfo/UIHallPlayerInfoGame")]
public sealed class UIHallPlayerInfoGame : PlayerRecordPage
{
    protected override void Refresh()
    {
        // Counted locally for the player's own profile. For other players the server sends the numbers.
        var isOwn = UIHallPlayerInfo.IsOwn;
        ShowFigures(
            ("Card_Battles", Info.RoundCount),
            ("Card_Won", Percent(Info[Msg.MAPTYPE.Null].WinRate)),
            ("Card_Mvp", Info.MvpCnt),
            ("Card_Streak", Info.MaxWiningStreak),
            ("Card_Triple", Info.ThreeKillCnt),
            ("Card_Roles", isOwn ? RoleDataMgr.Instance.ValidRoles.Count : Info.RoleCnt),
            ("Card_Skins", isOwn ? SkinDataMgr.Instance.AllOwnSkinCount : Info.SkinCnt),
            ("Card_Favourite", Info.MostUsedRoleName));
        ShowModes(GlobalConfig.Instance.NormalModes, mode => Info[(Msg.MAPTYPE)mode]);
    }
}
