namespace Skirmish.Battle;

public class SkillEnergyShieldMeta
{
    [ResId(typeof(EntityRes))] public uint ShieldResId;
    public long Hp;
    public AttrType AttrType;
    public int EffectTimeMs = 4000;
    [ResId(typeof(BuffRes))] public uint BuffId;
    public AnimOverrideItem[] AoList = [];
    public string OpenAudio = "";
    public string CloseEffect = "";
    public string CloseAudio = "";
}
