namespace Skirmish.Client;

/// <summary>The profile's page of all modes but the league.</summary>
[ResourceConfig("UI/Hall/PlayerInfo/UIHallPlayerInfoGame")]
public sealed class UIHallPlayerInfoGame : PlayerRecordPage
{
    protected override void Refresh()
    {
        // The player's own are counted here. Of others the server tells the numbers.
        var own = UIHallPlayerInfo.IsOwn;
        ShowFigures(
            ("Card_Battles", Info.RoundCount),
            ("Card_Won", Percent(Info[Msg.MAPTYPE.Null].WinRate)),
            ("Card_Mvp", Info.MvpCnt),
            ("Card_Streak", Info.MaxWiningStreak),
            ("Card_Triple", Info.ThreeKillCnt),
            ("Card_Roles", own ? RoleDataMgr.Instance.ValidRoles.Count : Info.RoleCnt),
            ("Card_Skins", own ? SkinDataMgr.Instance.AllOwnSkinCount : Info.SkinCnt),
            ("Card_Favourite", Info.MostUsedRoleName));
        ShowModes(GlobalConfig.Instance.NormalModes, mode => Info[(Msg.MAPTYPE)mode]);
    }
}
