namespace Skirmish.Battle;

/// <summary>One attribute of a role as the lobby shows it: its value at level 1 and what each level adds.</summary>
public class AttrShowInfo
{
    public AttrShowType Type;
    public float Val;
    public float Grow;
}
