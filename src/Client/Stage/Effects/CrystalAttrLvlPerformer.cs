namespace Skirmish.Client;

/// <summary>A badge with the level that a crystal has reached.</summary>
public sealed class CrystalAttrLvlPerformer : Component
{
    public TextRenderer Text;
}
