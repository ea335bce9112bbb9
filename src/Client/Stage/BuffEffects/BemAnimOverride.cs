namespace Skirmish.Client;

/// <summary>Replaces one of the character's animations with another while the buff is active.</summary>
public sealed class BemAnimOverride : BuffEffectModifier
{
    public string Src = "";
    public string Dst = "";

    protected override void OnInitialize() => Performer.Cache.AddAnimOverride(Src, Dst);

    protected override void OnUninitialize() => Performer.Cache.RemoveAnimOverride(Src, Dst);
}
