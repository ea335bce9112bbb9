namespace Skirmish.Battle;

/// <content>Which camp sees the entity.</content>
public partial class Entity
{
    public bool CheckVisableForCampIgnroePos(uint viewCamp) => throw new NotSupportedException("Entity.CheckVisableForCampIgnroePos");
    public bool IsVisableForCamp(uint viewCamp) => throw new NotSupportedException("Entity.IsVisableForCamp");
}
