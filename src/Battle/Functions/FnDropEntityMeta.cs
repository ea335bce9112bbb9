/*
 * Holds plain settings for random drops: one drop at the executor, from an empty list.
 */
namespace Skirmish.Battle;

public class FnDropEntityMeta
{
    public EntitySelection CampType;
    public EntitySelection OwnerType;
    public EntitySelection PosType = EntitySelection.Executer;
    public long Height = 1_000_000;
    public long Radius;
    public EntityIdWeight[] RandList = [];
    public int DropCnt = 1;
}
