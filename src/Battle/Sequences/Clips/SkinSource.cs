namespace Skirmish.Battle;

public enum SkinSource
{
    None,
    SelectEntitySkin,
    SelectPlayerGhostSkin,
    SelectPlayerGraveSkin,
}
