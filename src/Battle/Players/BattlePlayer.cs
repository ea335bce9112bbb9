namespace Skirmish.Battle;

/// <summary>A participant of a battle, human or bot. Exists for the whole battle, while its entities are created and destroyed.</summary>
public partial class BattlePlayer : IUnitDieEndProcessor
{
    public const int MaxAiLvl = 10;

    private readonly string _userName;
    private readonly bool _usesRoleName;

    public BattlePlayer(GameContext ctx, BattleTeam team, BattlePlayerData data)
    {
        Context = ctx;
        Team = team;
        ID = data.ID;
        CampId = data.CampId;
        UserId = data.UserId;
        _userName = data.UserName;
        _usesRoleName = data.UsesRoleName;
        CorpsName = data.CorpsName;
        Lvl = data.Lvl;
        VipLvl = data.VipLvl;
        IsMonthCardUser = data.MonthCard;
        DanLv = data.DanLv;
        PortraitId = data.PortraitId;
        PicFrameId = data.PicFrameId;
        GraveSkinId = data.GraveSkin;
        GhostSkinId = data.GhostSkin;
        IsComputer = data.IsComputer;
        BasAiLvl = Math.Clamp(data.AiLvl, 0, MaxAiLvl);
        WeaponAtkType = AllowedAtkType(data.AttackType);
        ExpressionList.AddRange(data.Expressions);

        _extraBuffs.AddRange(data.ExtraBuffs);
        _corpsAttrs = data.CorpsAttrs ?? [];
        BuildPropList(data);
        BuildValidRoles(data);
        if ((ctx.ModeOption & GameModeOption.ForbidCrystal) == 0)
            BuildCrystalPages(data);

        RefreshCtrl();
    }

    public GameContext Context { get; }
    public BattleTeam Team { get; }
    public BattlePlayerStat Stat { get; } = new();

    /// <summary>Starts at 1. In fields that store a player's id, 0 means no player.</summary>
    public uint ID { get; }
    public uint CampId { get; }
    public string UserId { get; }
    public string UserName => _usesRoleName && RoleId != 0 && ResMetaManager<EntityRes>.Instance.GetRes(RoleId) is { } fighter
        ? fighter.LocalizedName
        : _userName;
    public string CorpsName { get; }
    public uint Lvl { get; }
    public uint VipLvl { get; }
    public bool IsMonthCardUser { get; }
    public uint DanLv { get; }
    public uint PortraitId { get; }
    public uint PicFrameId { get; }
    public uint GraveSkinId { get; }
    public uint GhostSkinId { get; }
    public List<uint> ExpressionList { get; } = [];

    public bool IsComputer { get; }
    public int BasAiLvl { get; }

    /// <summary>Added to the base level. The sum is limited to 0 to 10.</summary>
    public int ExtraAiLvl { get; set => field = Math.Clamp(value, -BasAiLvl, MaxAiLvl - BasAiLvl); }
    public int AiLvl => BasAiLvl + ExtraAiLvl;

    /// <summary>True if the player has left the battle. Cannot be reset.</summary>
    public bool IsLeft
    {
        get;
        set
        {
            if (field || !value)
                return;

            field = true;
            Context.PlayerMgr.PlayerLeaveCallback.Raise(this);
        }
    }

    private int CurrentFrame => Context.FrameSynchr.CurrentFrame;

    public void UpdateFrame() => UpdateCrystals();
}
