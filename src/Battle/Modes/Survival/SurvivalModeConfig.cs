using System.Numerics;

namespace Skirmish.Battle;

public class SurvivalModeConfig : GameModeConfig
{
    [ResId(typeof(EntityRes))] public uint[] RoleList = [];
    [ResId(typeof(EntityRes))] public uint[] ForbidRoleList = [];
    [ResId(typeof(EntityRes))] public uint GhostResId;
    [ResId(typeof(EntityRes))] public uint DeathGhostResId = 69;
    [ResId(typeof(SkillRes))] public uint RecoverSkillId;
    public long MinBornDistance = 15_000_000;
    public string DamageRes = "";
    public string DamageMat = "";
    public string DamageEdgeRes = "";
    public Vector2 DamageResSize = Vector2.One;
    public int ReduceShowDelayMs = 20_000;
    [ResId(typeof(BuffRes))] public uint DamageBuffId;

    /// <summary>If true, the damage outside the safe area is a fraction of the maximum health instead of an amount.</summary>
    public bool RatioDamage;
    public long StartDamagePerSec = 10_000_000;
    public long EndDamagePerSec = 40_000_000;
    public int DamageIncTimeMs = 420_000;
    [ResId(typeof(EntityRes))] public uint DeathDropEntResId;
    [ResId(typeof(EntityRes))] public uint SkillItemResId = 59;
    public long Lv3SkillItemProb = 1_000_000;
}
