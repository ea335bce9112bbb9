using System.Reflection;

namespace Skirmish.Content;

// Where several rows share a key the first one counts, unless a summary says otherwise.
public static partial class Tables
{
    /// <summary>Limits, prices, counts and dates of the whole game; an empty record when there is no file.</summary>
    public static Msg.CommonInfo CommonCfgInfo => Common.Data;

    /// <summary>What only servers go by.</summary>
    public static Msg.GlobalInfo GlobalCfgInfo => Global.Data;

    public static IEnumerable<TableHolder> All =>
        typeof(Tables).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Select(table => table.GetValue(null)).OfType<TableHolder>();

    /// <summary>Reads ahead what battles ask for in their frames.</summary>
    public static void PrepareBattle() => _ = (Skins.Dict, PlayerLevels.Datas, RoleLevels.Datas, Titles.Datas);

    public static Msg.Role? GetRoleInfo(uint id) => Roles.Datas.FirstOrDefault(role => role.Id == id);

    /// <summary>Adds the roles that are released at the date, in the order of the table.</summary>
    public static void QueryValidRolesAtTime(DateTime time, List<uint> roleList)
    {
        foreach (var role in Roles.Datas)
        {
            if (role.NewProductBeginTime == "" || Utility.ToDate(role.NewProductBeginTime) <= time)
                roleList.Add(role.Id);
        }
    }

    /// <summary>Those who are sold for coins or dewdrops by then.</summary>
    public static List<uint> GetRolesForSale(DateTime time)
    {
        var released = new List<uint>();
        QueryValidRolesAtTime(time, released);
        return released.FindAll(id => GetRoleInfo(id)!.Consumes
            .Any(price => price.Type is Msg.ITEMTYPE.Money or Msg.ITEMTYPE.Diamond));
    }

    /// <summary>How a role can look, by the numbers of its outfits. The plain one, 0, comes first.</summary>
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

    /// <summary>What a VIP level is good for.</summary>
    public static Msg.VipData? GetVip(uint level) => Vips.Datas.FirstOrDefault(vip => vip.Level == level);

    /// <summary>Lantern tickets that are there for nothing, once a day.</summary>
    public static uint GetFreeTickets(uint vipLevel) => CommonCfgInfo.FreeTicketCount + (GetVip(vipLevel)?.FreeTicketCount ?? 0);

    /// <summary>A copy.</summary>
    public static Msg.HeadPicData? GetPlayerHeadPicData(uint hid) =>
        HeadPicDatas.Datas.FirstOrDefault(picture => picture.Id == hid)?.Clone();

    /// <summary>A copy.</summary>
    public static Msg.HeadPicFrameData? GetPlayerPicFrameData(uint hid) =>
        HeadPicFrameDatas.Datas.FirstOrDefault(frame => frame.Id == hid)?.Clone();

    /// <summary>The row at this position, none at the one just behind the last, and the last row for any further one.</summary>
    public static Msg.LvlData? GetLevelData(uint level) =>
        level > LvlDatas.Datas.Count ? LvlDatas.Datas.LastOrDefault() : LvlDatas.Datas.ElementAtOrDefault((int)level);

    /// <summary>A chest as a player of this level gets it; null when he is below its lowest level.</summary>
    public static Msg.BoxData? GetBoxDataById(uint boxId, uint level) =>
        BoxDatas.Datas.Where(box => box.Id == boxId && box.Lvl <= level).MaxBy(box => box.Lvl);
}
