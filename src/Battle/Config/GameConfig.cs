namespace Skirmish.Battle;

/// <summary>Settings that all battles share.</summary>
[AutoCreateSingleton]
[ResourceConfig("global/GameConfig.bin")]
public partial class GameConfig : ResMetaSingleton<GameConfig>
{
    public const int KillThreshTimeMs = 5000;
    public const int KillComboThreshTimeMs = 5000;

    private const uint CommonEntityId = 1;

    [ResId(typeof(EntityRes))] public uint GraveResId;

    /// <summary>Not used.</summary>
    [ResId(typeof(EntityRes))] public uint CommonItemEntityResId;
    [ResId(typeof(EntityRes))] public uint BornPointEntityResId = 32;
    [ResId(typeof(EntityRes))] public uint PlayerGhostResId;
    [ResId(typeof(EntityRes))] public uint DropDownEntResId;
    public EntityIdWeight[] DropDownList = [];
    [ResId(typeof(BuffRes))] public uint PlayerReviveBuffId;
    [ResId(typeof(FunctionSeqRes))] public uint DropHoleFuncSeqResId = 1;
    [ResId(typeof(EntityRes))] public uint[] HpResId = [];
    [ResId(typeof(EntityRes))] public uint[] ExecItemResId = [];

    public long Gravity = 20_000_000;

    /// <summary>Not used.</summary>
    public long BornPointRecoverSpeed = 80_000_000;

    /// <summary>Skill charge for damaging or healing units other than players, relative to the charge for players.</summary>
    public long NonPlayerChargeRatio = 200_000;
    public long WeaponAutoAimDist = 5_000_000;
    public bool EnableAutoAttack;

    /// <summary>Not used.</summary>
    public int PropItemUseItvlMs = 3000;

    public int MinReviveTimeMs = 5000;
    public int MaxReviveTimeMs = 10000;
    public int ReviveTimeIncStepMs = 1000;
    public int FirstChangeCrystalPageTimeMs = 15000;
    public int ChangeCrystalPageTimeMs = 10000;

    public long WinCampScore = 10_000_000;
    public long LoseCampScore = 10_000_000;
    public long DamageScoreRatio;
    public long HurtScoreRatio;
    public long CureScoreRatio;

    public WeatherConfig Weather = new();
    public GuideConfig Guide = new();
    public CorpsAttrItem[] CorpsAttrs = [];
    public Msg.PVPMODE[] CrystalLimitModes = [];
    public CrystalQualityLvlLimit[] CrystalLimits = [];
    public OtherConfig OtherCfg = new();

    /// <summary>The maximum level of crystals in modes that limit it.</summary>
    public uint GetCrystalMaxLvl(Msg.CRYSTALQUALITY quality)
    {
        foreach (var limit in CrystalLimits)
        {
            if (limit.Quality == quality)
                return limit.MaxLvl;
        }

        return uint.MaxValue;
    }

    public static void Warmup()
    {
        var config = Instance;
        Warmupper.WarmupEntity(CommonEntityId, 0);
        Warmupper.WarmupEntity(config.CommonItemEntityResId, 0);
        Warmupper.WarmupEntity(config.GraveResId, 0);
        Warmupper.WarmupBuff(config.PlayerReviveBuffId, 0);
        Warmupper.WarmupArtRes(config.RebirthEffect, 0, 20);
        Warmupper.WarmupArtRes(config.CritEffect, 0, 1);
        Warmupper.WarmupAudio(config.RebirthAudio);
        Warmupper.WarmupArtRes(config.FootEffectRes, 0, 1);
        Warmupper.WarmupFunctionSeq(config.DropHoleFuncSeqResId, 0);
    }
}
