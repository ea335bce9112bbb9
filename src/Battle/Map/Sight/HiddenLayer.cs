namespace Skirmish.Battle;

/// <summary>A region that camps see into only while somebody of theirs opens it. Camps 32 apart share a bit.</summary>
public sealed class HiddenLayer
{
    private const int UnitBitCnt = 32;

    public bool IsDynamic;

    /// <summary>Another set of camps sees into the region.</summary>
    public Action? ChangedCallback;

    private uint _campMaskOld;
    private uint _campMaskNew;
    private uint _campMaskFull;

    public void Reset()
    {
        _campMaskOld = _campMaskNew = _campMaskFull = 0;
        ChangedCallback = null;
    }

    /// <summary>Opens the region until the end of the next frame in which nobody does.</summary>
    public void ActiveCamp(uint camp)
    {
        _campMaskNew |= Bit(camp);
        _campMaskFull |= Bit(camp);
    }

    public bool CheckCamp(uint camp) => (_campMaskFull & Bit(camp)) != 0;

    /// <summary>Called at the end of every frame.</summary>
    public void Flush()
    {
        var changed = _campMaskNew != _campMaskOld;
        _campMaskFull = _campMaskOld = _campMaskNew;
        _campMaskNew = 0;
        if (changed)
            ChangedCallback.Raise();
    }

    private static uint Bit(uint camp) => 1u << (int)(camp % UnitBitCnt);
}
