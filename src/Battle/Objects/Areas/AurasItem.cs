/*
 * Adds a radius to the aura settings, 5 units by default.
 */
namespace Skirmish.Battle;

public class AurasItem : AurasDefine
{
    public long Radius = 5_000_000;
}
