namespace Skirmish.Client;

/// <summary>Gives the effect the colour of the side that applied the buff.</summary>
public sealed class BemColorize : BuffEffectModifier
{
    public CampColorizer Colorizer;

    protected override void OnInitialize() => Colorizer.CampId = Buff.MainSource?.CampId ?? 0;
}
