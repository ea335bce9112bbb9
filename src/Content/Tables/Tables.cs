/*
 * Declares the game's configuration tables as static holders, each built from a resource name and
 * typed by its message and, for tables with rows, the row type. The look-ups in the other parts of
 * the class read rows through Datas, or Dict for the outfits, and settings through Data. All finds
 * the holders by reflection over the static fields of this class, so a holder added here as a
 * field is included without being registered. PrepareBattle instead names its tables one by one,
 * so a table that battles start to use must be added there by hand. The resource names follow no
 * single pattern ("weekloginaward", but "monthloginawardinfo") and cannot be derived from the type
 * names.
 */
namespace Skirmish.Content;

/// <summary>All configuration tables and the plain look-ups in them, the same for battle, lobby, servers and tools.</summary>
public static partial class Tables
{
    /// <summary>
    /// Private, so other classes read it through CommonCfgInfo; All still finds it because it also
    /// asks for non-public fields.
    /// </summary>
    private static readonly PbResHolder<Msg.CommonInfo> Common = new("common");
    private static readonly PbResHolder<Msg.GlobalInfo> Global = new("globalinfo");

    /// <summary>
    /// GetLevelData takes rows by position and not by a key, so inserting or reordering rows
    /// changes which level they belong to.
    /// </summary>
    public static readonly PbResListHolder<Msg.LvlInfo, Msg.LvlData> LvlDatas = new("lvl");
    /// <summary>
    /// GetPlayerHeadPicData hands out clones, so callers can change their result without altering
    /// the shared row. Rows taken directly from Datas have no such protection.
    /// </summary>
    public static readonly PbResListHolder<Msg.HeadPicDataInfo, Msg.HeadPicData> HeadPicDatas = new("headpicdatainfo");
    public static readonly PbResListHolder<Msg.HeadPicFrameInfo, Msg.HeadPicFrameData> HeadPicFrameDatas =
        new("headpicframeinfo");
    /// <summary>
    /// A row applies from its Count up to the next higher one: with rows for 1, 2 and 5, a count of
    /// 4 uses row 2. Below the lowest Count, GetNamePrice returns an empty list.
    /// </summary>
    public static readonly PbResListHolder<Msg.SetNameInfo, Msg.SetNameData> NamePrices = new("setname");
    public static readonly PbResListHolder<Msg.TitleInfo, Msg.TitleData> Titles = new("titleinfo");
    /// <summary>
    /// GetFreeTickets adds the row's FreeTicketCount to the common one, so 2 in common and 3 here
    /// give 5. A level without a row adds 0.
    /// </summary>
    public static readonly PbResListHolder<Msg.VipInfo, Msg.VipData> Vips = new("vipinfo");

    public static readonly PbResListHolder<Msg.MapRandInfo, Msg.MapData> MapInfo = new("map");
    /// <summary>
    /// An empty NewProductBeginTime means that the role has no release date to wait for; otherwise
    /// it is released once that date is reached.
    /// </summary>
    public static readonly PbResListHolder<Msg.RoleInfo, Msg.Role> Roles = new("role");
    public static readonly PbResListHolder<Msg.RoleLvlInfo, Msg.RoleLvlData> RoleLevels = new("rolelvlinfo");
    /// <summary>
    /// Keyed by an ID from which SkinIds derives both the role and the outfit number. GetOutfits
    /// puts the default outfit 0 in front itself, without looking for a row here.
    /// </summary>
    public static readonly PbResDictHolder<Msg.SkinInfo, uint, Msg.SkinData> Skins = new("skin", skin => skin.Id);
    public static readonly PbResListHolder<Msg.PropInfo, Msg.PropData> Props = new("propinfo");

    public static readonly PbResListHolder<Msg.CrystalInfo, Msg.CrystalData> Runes = new("crystalinfo");
    public static readonly PbResListHolder<Msg.CrystalUpgradeInfo, Msg.CrystalUpgradeData> RuneUpgrades =
        new("crystalupgradeinfo");
    public static readonly PbResListHolder<Msg.CrystalSlotInfo, Msg.CrystalSlotData> RuneSlots = new("crystalslotinfo");
    public static readonly PbResListHolder<Msg.CrystalPageInfo, Msg.CrystalPageData> RunePages = new("crystalpageinfo");
    public static readonly PbResListHolder<Msg.CrystalWholeLvlInfo, Msg.CrystalWholeLvlData> PlayerLevels =
        new("crystalwholelvlinfo");
    public static readonly PbResListHolder<Msg.DayCrystalRefreshInfo, Msg.DayCrystalRefreshData> RuneRefreshes =
        new("daycrystalrefreshinfo");

    public static readonly PbResListHolder<Msg.CupInfo, Msg.CupData> Dans = new("cupinfo");
    /// <summary>
    /// One row per season and tier (Cup); the last duplicate wins. Tiers must run from 1 without
    /// gaps, because GetRankSeasonSkinAward stops at the first missing one. The highest Season sets
    /// the cycle: if it is 4, season 5 becomes (5 - 1) % 4 + 1 = 1.
    /// </summary>
    public static readonly PbResListHolder<Msg.RankSeasonEvalInfo, Msg.RankSeasonEvalData> RankSeasons = new("rankseasoneval");
    /// <summary>
    /// Each row covers the ranks from Begin to End, both included. Where ranges overlap the first
    /// row wins, and a rank outside them gets an empty list.
    /// </summary>
    public static readonly PbResListHolder<Msg.PveRankInfo, Msg.PveRankData> PveRankData = new("pverankinfo");
    public static readonly PbResListHolder<Msg.EscapeRankInfo, Msg.EscapeRankData> SurvivalRankData = new("escaperankinfo");

    /// <summary>
    /// A chest can have several rows with the same Id, told apart by the lowest player level (Lvl)
    /// they serve. With rows for 1, 10 and 20, a player of level 15 gets the one for 10.
    /// </summary>
    public static readonly PbResListHolder<Msg.BoxInfo, Msg.BoxData> BoxDatas = new("boxinfo");
    public static readonly PbResListHolder<Msg.GoodsInfo, Msg.GoodsData> Goods = new("goodsinfo");
    public static readonly PbResListHolder<Msg.ShopInfo, Msg.ShopData> Shop = new("shopinfo");
    public static readonly PbResListHolder<Msg.WeekValuablePackageInfo, Msg.WeekValuablePackageData> WeekPackages =
        new("weekvaluablepackageinfo");
    public static readonly PbResListHolder<Msg.DiamondBuyMoneyInfo, Msg.DiamondBuyMoneyData> GoldPacks =
        new("diamondbuymoneyinfo");
    public static readonly PbResListHolder<Msg.ChargeInfo, Msg.ChargeData> Charges = new("chargeinfo");
    public static readonly PbResListHolder<Msg.ChargeActivityInfo, Msg.ChargeActivityData> ChargeActivities =
        new("chargeactivityinfo");
    public static readonly PbResListHolder<Msg.AwardPoolInfo, Msg.AwardPoolItem> Wheel = new("awardpoolinfo");

    public static readonly PbResListHolder<Msg.CommonExpressionInfo, Msg.CommonExpressionData> Expressions =
        new("commonexpressioninfo");
    public static readonly PbResListHolder<Msg.ExperienceCardInfo, Msg.ExperienceCardData> ExperienceCards =
        new("experiencecardinfo");
    public static readonly PbResListHolder<Msg.CouponInfo, Msg.CouponData> Coupons = new("couponinfo");
    public static readonly PbResListHolder<Msg.ExchangeInfo, Msg.ExchangeItem> Exchanges = new("exchangeinfo");
    public static readonly PbResListHolder<Msg.ActivityPropInfo, Msg.ActivityPropItem> ActivityProps = new("activitypropinfo");

    public static readonly PbResListHolder<Msg.TaskInfo, Msg.TaskData> Tasks = new("task");
    public static readonly PbResListHolder<Msg.AchievementInfo, Msg.AchievementData> Achievements = new("achievementinfo");
    public static readonly PbResListHolder<Msg.AchievementAwardInfo, Msg.AchievementAwardData> AchievementAwards =
        new("achievementawardinfo");
    public static readonly PbResListHolder<Msg.ActivityGroupInfo, Msg.ActivityGroupData> ActivityGroups =
        new("activitygroupinfo");
    public static readonly PbResListHolder<Msg.ActivityInfo, Msg.ActivityData> Activities = new("activityinfo");
    /// <summary>
    /// Shares its message types with ActivityGroups but is read from a different resource, so the
    /// compiler will not notice if the two are mixed up. The same holds for FairTasks and
    /// Activities.
    /// </summary>
    public static readonly PbResListHolder<Msg.ActivityGroupInfo, Msg.ActivityGroupData> Fairs = new("fairgroupinfo");
    public static readonly PbResListHolder<Msg.ActivityInfo, Msg.ActivityData> FairTasks = new("fairinfo");
    public static readonly PbResListHolder<Msg.QuesInfo, Msg.QuesData> Questions = new("quesinfo");
    public static readonly PbResListHolder<Msg.FunctionGroupInfo, Msg.FunctionGroup> FeaturePolls = new("functiongroupinfo");
    public static readonly PbResListHolder<Msg.LoginDaysAwardInfo, Msg.LoginDaysAwardData> LoginDayAwards =
        new("logindaysawardinfo");
    /// <summary>
    /// Matched by the Week field, which must be numbered from 1 to the row count without gaps, or
    /// some weeks get null. With 4 rows, week 3 uses Week 4 and week 4 uses Week 1.
    /// </summary>
    public static readonly PbResListHolder<Msg.WeekLoginAwardInfo, Msg.WeekLoginAwardData> WeekLoginAwards =
        new("weekloginaward");
    /// <summary>
    /// Taken by position, unlike the weekly awards, so the row order matters: with 12 rows, month
    /// 12 uses the first row and month 1 the second.
    /// </summary>
    public static readonly PbResListHolder<Msg.MonthLoginAwardInfo, Msg.MonthLoginAwardData> MonthLoginAwards =
        new("monthloginawardinfo");

    public static readonly PbResListHolder<Msg.BattleStageTaskInfo, Msg.BattleStageTaskData> PassportTasks =
        new("battlestagetaskinfo");
    public static readonly PbResListHolder<Msg.BattleStageLvlInfo, Msg.BattleStageLvlData> PassportLevels =
        new("battlestagelvlinfo");
    /// <summary>
    /// One row per season and level. The highest Season sets the length of the cycle, and the
    /// highest Lvl within a season is its maximum passport level, or 0 if the season has no rows.
    /// </summary>
    public static readonly PbResListHolder<Msg.BattleStageLvlAwardInfo, Msg.BattleStageLvlAwardData> PassportAwards =
        new("battlestagelvlawardinfo");
    public static readonly PbResListHolder<Msg.BattleStageGoodsInfo, Msg.BattleStageGoodsData> PassportGoods =
        new("battlestagegoodsinfo");

    public static readonly PbResListHolder<Msg.CorpsUpgradeInfo, Msg.CorpsUpgradeData> CorpsLevels = new("corpsupgradeinfo");
    public static readonly PbResListHolder<Msg.GuidInfo, Msg.GuidData> Guides = new("guidinfo");
    public static readonly PbResListHolder<Msg.CorpsBoxInfo, Msg.CorpsBoxData> CorpsBoxes = new("corpsboxinfo");
    public static readonly PbResListHolder<Msg.CorpsShopInfo, Msg.CorpsShopData> CorpsShop = new("corpsshopinfo");
    public static readonly PbResListHolder<Msg.CorpsPrivilegeInfo, Msg.CorpsPrivilegeData> CorpsPrivileges =
        new("corpsprivilegeinfo");
}
