namespace Skirmish.Battle;

public class ResMetaGridMark
{
    /// <summary>The type name of the component that controls the marks. It must come before this one in the entity's list.</summary>
    [TypeSelector(typeof(ComBase))] public string ComType = nameof(ComPhysics2D);
    public GridMarkType Type = GridMarkType.Block;

    /// <summary>A margin around the collider.</summary>
    public long Ext;
}
