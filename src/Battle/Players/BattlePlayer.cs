namespace Skirmish.Battle;

/// <summary>One participant of a battle, human or not.</summary>
public partial class BattlePlayer : IUnitDieEndProcessor
{
    /// <summary>True when human control begins, false when it ends.</summary>
    public Action<BattlePlayer, bool>? CtrlChangeCallback;
    public Action<WeaponAtkType>? AtkTypeChangeCallback;

    public BattlePlayer(GameContext ctx, BattleTeam team, BattlePlayerData data) => throw new NotSupportedException("BattlePlayer.BattlePlayer");

    public GameContext Context { get; }
    public BattleTeam Team { get; }
    public BattlePlayerStat Stat { get; } = new();

    /// <summary>Counted from 1; 0 means no player wherever an id is stored.</summary>
    public uint ID { get; }
    public uint CampId { get; }
    public string UserId { get; }
    public string UserName { get; }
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
    public bool IsOnline
    {
        get => throw new NotSupportedException("BattlePlayer.IsOnline");
        set => throw new NotSupportedException("BattlePlayer.IsOnline");
    }
    public bool IsHangUp
    {
        get => throw new NotSupportedException("BattlePlayer.IsHangUp");
        set => throw new NotSupportedException("BattlePlayer.IsHangUp");
    }

    /// <summary>Can only become true.</summary>
    public bool IsLeft
    {
        get => throw new NotSupportedException("BattlePlayer.IsLeft");
        set => throw new NotSupportedException("BattlePlayer.IsLeft");
    }

    /// <summary>A human controls the player now; otherwise a bot does.</summary>
    public bool IsCtrling { get; private set; }

    public int BasAiLvl { get; }
    public int ExtraAiLvl { get; set => field = Math.Clamp(value, -BasAiLvl, 10 - BasAiLvl); }
    public int AiLvl => BasAiLvl + ExtraAiLvl;

    /// <summary>Written by move commands.</summary>
    public Vector2d MoveDirection { get; set; }
    public bool IsUsingWeapon
    {
        get => throw new NotSupportedException("BattlePlayer.IsUsingWeapon");
        set => throw new NotSupportedException("BattlePlayer.IsUsingWeapon");
    }
    public Vector2d WeaponDir
    {
        get => throw new NotSupportedException("BattlePlayer.WeaponDir");
        set => throw new NotSupportedException("BattlePlayer.WeaponDir");
    }
    public WeaponAtkType WeaponAtkType { get; private set; }
    public TargetFilterRule TargetMode => TargetFilterRule.MinDistance;

    public void ChangeSetting(List<KeyValuePair<Msg.SETTYPE, int>> settings) => throw new NotSupportedException("BattlePlayer.ChangeSetting");

    public void UpdateFrame() => throw new NotSupportedException("BattlePlayer.UpdateFrame");
}
