namespace Skirmish.Battle;

public class ResMetaGridMark
{
    /// <summary>The class of the component that switches the mark. It has to come before it.</summary>
    [TypeSelector(typeof(ComBase))] public string ComType = nameof(ComPhysics2D);
    public GridMarkType Type = GridMarkType.Block;

    /// <summary>A margin around the body.</summary>
    public long Ext;
}
