namespace Skirmish.Battle;

/// <summary>A prop that a player brings into the battle.</summary>
public class PropItemData
{
    public uint Id;
    public int LeftCnt;

    /// <summary>0 before the first use.</summary>
    public int LastUseFrame;
    public Msg.PropData? PropData;

    /// <summary>The effect of the prop. Null if it cannot be used.</summary>
    public ResItem? ItemRes;
}
