/*
 * Holds data only; a new instance has an effect time of 4000 ms and no animation overrides.
 */
namespace Skirmish.Battle;

public class SkillEnergyShieldMeta
{
    public uint ShieldResId;
    public long Hp;
    public AttrType AttrType;
    public int EffectTimeMs = 4000;
    public uint BuffId;
    public AnimOverrideItem[] AoList = [];
    public string OpenAudio = "";
    public string CloseEffect = "";
    public string CloseAudio = "";
}
