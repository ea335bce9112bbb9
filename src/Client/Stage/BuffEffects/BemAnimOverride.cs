namespace Skirmish.Client;

/// <summary>The character plays one animation wherever it would play another.</summary>
public sealed class BemAnimOverride : BuffEffectModifier
{
    public string Src = "";
    public string Dst = "";

    protected override void OnInitialize() => Performer.Cache.AddAnimOverride(Src, Dst);

    protected override void OnUninitialize() => Performer.Cache.RemoveAnimOverride(Src, Dst);
}
