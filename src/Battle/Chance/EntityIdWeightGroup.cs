namespace Skirmish.Battle;

public class EntityIdWeightGroup
{
    public EntityIdWeight[] Ents = [];
}
