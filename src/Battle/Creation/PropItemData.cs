namespace Skirmish.Battle;

/// <summary>A prop that a player takes into the battle.</summary>
public class PropItemData
{
    public uint Id;
    public int LeftCnt;

    /// <summary>0 before the first use.</summary>
    public int LastUseFrame;
    public Msg.PropData? PropData;

    /// <summary>What it does; a prop without it cannot be used.</summary>
    public ResItem? ItemRes;
}
