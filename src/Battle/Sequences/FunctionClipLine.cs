namespace Skirmish.Battle;

/// <summary>Clips that play one after the other.</summary>
public sealed class FunctionClipLine
{
    public int CurIdx;
    public readonly List<FunctionClip> ClipList = [];

    /// <summary>None when the line is over.</summary>
    public FunctionClip? Current => CurIdx < ClipList.Count ? ClipList[CurIdx] : null;
}
