namespace Skirmish.Battle;

/// <summary>Data of one player at the start of a battle.</summary>
public class BattlePlayerData
{
    private const uint VipPicFrame = 10000;

    public uint ID;
    public uint CampId;
    public string UserId = "";
    public string UserName = "";

    /// <summary>A bot that is shown with the name of its role.</summary>
    public bool UsesRoleName;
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
    public List<CrystalPageData> CrystalPages = [];
    public uint[]? CorpsAttrs;
    public int AttackType;
    public int TargetType;
    public uint GraveSkin;
    public uint GhostSkin;
    public List<uint> Expressions = [];

    /// <summary>The keys are item slots.</summary>
    public List<KeyValuePair<uint, Msg.CSDTPropItem>> PropList = [];

    /// <summary>Must be set after <see cref="VipLvl"/>, because the frame for VIPs depends on the level.</summary>
    public uint PicFrameId
    {
        get;
        set => field = value == VipPicFrame ? VipPicFrame + VipLvl : value;
    }
}
