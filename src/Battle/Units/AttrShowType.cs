/*
 * Attributes for display. Their numbers form the text keys in AttrShowInfo, so keep the order.
 */
namespace Skirmish.Battle;

public enum AttrShowType
{
    Hp,
    MoveSpeed,
    AtkPoint,
    AtkSpeed,
    AtkDist,
    Clip,
    ReloadClipTime,
}
