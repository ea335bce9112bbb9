namespace Skirmish.Battle;

/// <summary>While in force, a request for <see cref="Src"/> plays <see cref="Dest"/>.</summary>
public class AnimOverrideItem
{
    public string Src = "";
    public string Dest = "";
}
