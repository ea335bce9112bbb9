using System.Reflection;

namespace Skirmish.Content;

// If several rows have the same key, the first one is used, unless a summary says otherwise.
public static partial class Tables
{
    /// <summary>Limits, prices, counts and dates of the whole game. Empty if there is no file.</summary>
    public static Msg.CommonInfo CommonCfgInfo => Common.Data;

    /// <summary>Settings that only servers use.</summary>
    public static Msg.GlobalInfo GlobalCfgInfo => Global.Data;

    public static IEnumerable<TableHolder> All =>
        typeof(Tables).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Select(table => table.GetValue(null)).OfType<TableHolder>();

    /// <summary>Reads the tables that battles use, so that they are not read during a frame.</summary>
    public static void PrepareBattle() => _ = (Skins.Dict, PlayerLevels.Datas, RoleLevels.Datas, Titles.Datas);

    public static Msg.Role? GetRoleInfo(uint id) => Roles.Datas.FirstOrDefault(role => role.Id == id);

    /// <summary>Adds the IDs of the roles that are released at the date, in the order of the table.</summary>
    public static void QueryValidRolesAtTime(DateTime time, List<uint> roleList)
    {
        foreach (var role in Roles.Datas)
        {
            if (role.NewProductBeginTime == "" || Utility.ToDate(role.NewProductBeginTime) <= time)
                roleList.Add(role.Id);
        }
    }

    /// <summary>The IDs of released roles that are sold for gold or diamonds.</summary>
    public static List<uint> GetRolesForSale(DateTime time)
    {
        var released = new List<uint>();
        QueryValidRolesAtTime(time, released);
        return released.FindAll(id => GetRoleInfo(id)!.Consumes
            .Any(price => price.Type is Msg.ITEMTYPE.Money or Msg.ITEMTYPE.Diamond));
    }

    /// <summary>The numbers of a role's outfits. The default outfit, 0, comes first.</summary>
    public static List<uint> GetOutfits(uint role) =>
    [
        0,
        .. Skins.Dict.Values.Where(skin => SkinIds.RoleOf(skin.Id) == role).OrderBy(skin => skin.Quality).ThenBy(skin => skin.Id)
            .Select(skin => SkinIds.NumberOf(skin.Id)),
    ];

    public static Msg.RoleLvlData? GetRoleLvData(uint level) => RoleLevels.Datas.FirstOrDefault(row => row.Lvl == level);

    public static Msg.CrystalData? GetRune(uint id) => Runes.Datas.FirstOrDefault(rune => rune.Id == id);

    public static Msg.CrystalWholeLvlData? GetPlayerLevel(uint level) =>
        PlayerLevels.Datas.FirstOrDefault(row => row.Lvl == level);

    public static Msg.PropData? GetPropData(uint id) => Props.Datas.FirstOrDefault(prop => prop.Id == id);

    public static Msg.TitleData? GetTitleData(uint id) => Titles.Datas.FirstOrDefault(title => title.Id == id);

    public static Msg.CupData? GetDan(uint level) => Dans.Datas.FirstOrDefault(dan => dan.Cup == level);

    /// <summary>The benefits of a VIP level.</summary>
    public static Msg.VipData? GetVip(uint level) => Vips.Datas.FirstOrDefault(vip => vip.Level == level);

    /// <summary>Number of free lantern tickets per day.</summary>
    public static uint GetFreeTickets(uint vipLevel) => CommonCfgInfo.FreeTicketCount + (GetVip(vipLevel)?.FreeTicketCount ?? 0);

    /// <summary>Returns a copy.</summary>
    public static Msg.HeadPicData? GetPlayerHeadPicData(uint hid) =>
        HeadPicDatas.Datas.FirstOrDefault(picture => picture.Id == hid)?.Clone();

    /// <summary>Returns a copy.</summary>
    public static Msg.HeadPicFrameData? GetPlayerPicFrameData(uint hid) =>
        HeadPicFrameDatas.Datas.FirstOrDefault(frame => frame.Id == hid)?.Clone();

    /// <summary>
    /// Returns the row at this position, null for the position directly after the last row, and the last row for all higher
    /// positions.
    /// </summary>
    public static Msg.LvlData? GetLevelData(uint level) =>
        level > LvlDatas.Datas.Count ? LvlDatas.Datas.LastOrDefault() : LvlDatas.Datas.ElementAtOrDefault((int)level);

    /// <summary>The level that determines the contents of an awarded chest: that of the award, if it has one, or else the player's.</summary>
    public static uint GetBoxLevel(IReadOnlyList<int> para, uint ownLevel) =>
        para.ElementAtOrDefault(1) is > 0 and var level ? (uint)level : ownLevel;

    /// <summary>The chest for a player of this level; null if the level is too low.</summary>
    public static Msg.BoxData? GetBoxDataById(uint boxId, uint level) =>
        BoxDatas.Datas.Where(box => box.Id == boxId && box.Lvl <= level).MaxBy(box => box.Lvl);
}
