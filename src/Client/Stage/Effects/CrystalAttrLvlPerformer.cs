namespace Skirmish.Client;

/// <summary>Shows the level of a crystal.</summary>
public sealed class CrystalAttrLvlPerformer : Component
{
    public TextRenderer Text;
}
