namespace Skirmish.Battle;

/// <summary>What a battle knows about one participant beforehand.</summary>
public class BattlePlayerData
{
    private const uint VipPicFrame = 10000;

    public uint ID;
    public uint CampId;
    public string UserId = "";
    public string UserName = "";

    /// <summary>A computer player who goes by the name of his fighter, once he has one.</summary>
    public bool IsNameless;
    public string CorpsName = "";
    public uint Lvl;
    public uint VipLvl;
    public bool MonthCard;
    public uint DanLv;
    public uint PortraitId;
    public int AiLvl;
    public bool IsComputer;

    public List<Msg.RoleData> ValidRoles = [];
    public List<uint> ExtraBuffs = [];
    public List<Msg.CSDTDressCrystal> Crystals = [];
    public List<CrystalPageData> CrystalPages = [];
    public uint[]? CorpsAttrs;
    public int AttackType;
    public int TargetType;
    public uint GraveSkin;
    public uint GhostSkin;
    public List<uint> Expressions = [];

    /// <summary>By item slot.</summary>
    public List<KeyValuePair<uint, Msg.CSDTPropItem>> PropList = [];

    /// <summary>The frame that shows the VIP level takes its number from <see cref="VipLvl"/>, which is set before it.</summary>
    public uint PicFrameId
    {
        get;
        set => field = value == VipPicFrame ? VipPicFrame + VipLvl : value;
    }
}
