namespace Skirmish.Battle;

/// <summary>One attack of a melee combo. "Ae" stands for the effect of the attack, and "He" for the effect of a hit.</summary>
public class WeaponMeleeTrickInfo
{
    public int AnimIndex;
    public string AtkAudio = "";
    public string AtkEffect = "";
    public long AeHeight;
    public DirMode AeDir = DirMode.FlipX;
    public float AeTime = 1.0f;
    public bool AeAttach = true;
    public string HitAudio = "";
    public string HitEffect = "";
    public float HeTime = 1.0f;
    public long AtkTimeRatio;
    public uint DmgGroupId;
    public DamageType DmgType = DamageType.Physical;
    public long AtkPoint = 1_000_000;
    public FunctionRes[] Funcs = [];
    public FunctionRes[] SelfFn = [];
}
