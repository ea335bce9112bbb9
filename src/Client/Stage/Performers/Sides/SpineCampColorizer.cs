/*
 * Gives the named slots the side's colour whenever the base class calls Show, and skips names that
 * the skeleton lacks.
 */
namespace Skirmish.Client;

/// <summary>Colours slots of a skeleton.</summary>
public sealed class SpineCampColorizer : SkeletonCampColorizer
{
    public bool UseDefCol = true;
    public Color[] Colors = new CampTint().Colors;
    public string[] SlotNames = [];

    protected override void Show(Skeleton skeleton)
    {
        // No current colour is passed, so alpha is overwritten too.
        var color = new CampTint { UseDefCol = UseDefCol, Colors = Colors }.Of(_campIdx);
        foreach (var name in SlotNames)
            skeleton.FindSlot(name)?.Color = color;
        Sr!.StateDirty = true;
    }
}
