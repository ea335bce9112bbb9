namespace Skirmish.Battle;

[Flags]
public enum BuffFlag
{
    None = 0,
    TimeEffectByAttr = 2,
}
