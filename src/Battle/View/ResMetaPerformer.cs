namespace Skirmish.Battle;

/// <summary>The visual settings of an entity: its model, the marker at the edge of the screen, and its health bar.</summary>
public class ResMetaPerformer
{
    public string ResPath = "";
    public EntityIconFlag IconFlag;
    public string IconPath = "";
    public HudType Hud;
    public uint PortraitId;
    public int InitCnt = 1;
    public float ExtScale = 1;
    public bool KeepActive;
}

[Flags]
public enum EntityIconFlag
{
    VisableForSelf = 1,
    VisableForFriend = 2,
    VisableForEnemy = 4,
    BigMode = 8,
    Colorize = 16,
    ChangeModeWhenHasCamp = 32,
}

public enum HudType
{
    Default = 0,
    Small = 1,
    Big = 2,
    Lvl = 3,
}
