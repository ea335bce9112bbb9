namespace Skirmish.Client;

/// <summary>The effect has the colour of whoever gave the buff.</summary>
public sealed class BemColorize : BuffEffectModifier
{
    public CampColorizer Colorizer;

    protected override void OnInitialize() => Colorizer.CampId = Buff.MainSource?.CampId ?? 0;
}
