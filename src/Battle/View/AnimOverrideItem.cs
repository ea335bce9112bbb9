namespace Skirmish.Battle;

/// <summary>Plays the animation <see cref="Dest"/> instead of <see cref="Src"/>.</summary>
public class AnimOverrideItem
{
    public string Src = "";
    public string Dest = "";
}
