namespace Skirmish.Battle;

/// <summary>A look that a buff gives to whoever carries it.</summary>
public struct BuffEffectRes
{
    public bool OnlyForHost;
    public string Path;
}
