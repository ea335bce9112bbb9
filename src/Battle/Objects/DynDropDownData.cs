/*
 * Adds a height and an entity resource id to a DynMeta, without logic.
 */
namespace Skirmish.Battle;

public class DynDropDownData : DynMeta
{
    public long Height;
    public uint EntResId;
}
