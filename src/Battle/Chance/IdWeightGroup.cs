namespace Skirmish.Battle;

public class IdWeightGroup
{
    public IdWeight[] Ents = [];
}
