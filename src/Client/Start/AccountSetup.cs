namespace Skirmish.Client;

/// <summary>Provides a battle with the logged-in player's name, fighters and settings.</summary>
public sealed class AccountSetup : IBattleSetup
{
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public string UserId => Self.UserId;
    public string UserName => Self.UserName;
    public int Setting(Msg.SETTYPE type) => Self.GetSetting(type);
    public string RandomName() => RandomRoleName.GetOneRandomName();
    public int RoundsPlayed(GameMode mode) => (int)Self.PlayerInfo.ModeInfos[(int)mode].RoundCount;

    public void Equip(BattlePlayerData player)
    {
        player.Lvl = RuneDataMgr.Instance.GenLv;
        (player.PortraitId, player.PicFrameId) = (Self.PlayerInfo.PortraitId, Self.PlayerInfo.PictureFrameId);
        player.ValidRoles = [.. player.ValidRoles.Select(ApplyProgress)];
        player.CrystalPages = [.. RuneDataMgr.Instance.RunePages.Select(ToPageData)];
        player.Expressions = BagDataMgr.Instance.UsedExpressionIds;
        player.GraveSkin = GetEquipped(Msg.ITEMTYPE.GravestoneSkin);
        if (player.GhostSkin == 0)
            player.GhostSkin = GetEquipped(Msg.ITEMTYPE.GorlinSkin);
    }

    // Fighters that the player does not own, but may use in this battle, have no level or skin of their own.
    private static Msg.RoleData ApplyProgress(Msg.RoleData data)
    {
        if (RoleDataMgr.Instance.GetRoleDataById(data.Id) is not { } role)
            return data;
        return new()
        {
            Id = data.Id,
            Lvl = role.Lv,
            CrystalPage = role.RunePageNum,
            SkinId = data.SkinId != 0 ? data.SkinId : SkinDataMgr.Instance.GetUseSkinByRoleId(data.Id)?.SkinId ?? 0,
        };
    }

    private static CrystalPageData ToPageData(RunePage page) => new()
    {
        Id = page.Num,
        Name = page.Name,
        Crystals = [.. page.UsedDic.Values.Select(id => KeyValuePair.Create(id, RuneDataMgr.Instance.GetRuneDataById(id)?.Lv ?? 1))],
    };

    private static uint GetEquipped(Msg.ITEMTYPE type) => BagDataMgr.Instance.GetEquipped(type);
}
