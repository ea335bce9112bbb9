namespace Skirmish.Battle;

/// <summary>A visual effect on the owner of a buff.</summary>
public struct BuffEffectRes
{
    public bool OnlyForHost;
    public string Path;
}
