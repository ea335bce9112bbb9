namespace Skirmish.Battle;

/// <summary>An id and how often it is drawn, compared with the others of its list.</summary>
public class IdWeight
{
    public uint Id;
    public int Weight = 100;
}
