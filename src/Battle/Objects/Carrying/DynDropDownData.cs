/*
 * Creation-time input for ComDropDown, where a positive Height overrides ResMetaDropDown.Height.
 */
namespace Skirmish.Battle;

public class DynDropDownData : DynMeta
{
    public long Height;
    [ResId(typeof(EntityRes))] public uint EntResId;
}
