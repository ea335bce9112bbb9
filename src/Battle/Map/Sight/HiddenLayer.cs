namespace Skirmish.Battle;

/// <summary>
/// A region, such as a bush, that a camp can only see into while one of its units reveals it. Camps whose ids differ by 32 share a bit.
/// </summary>
public sealed class HiddenLayer
{
    private const int UnitBitCnt = 32;

    public bool IsDynamic;

    /// <summary>Raised when other camps than before can see into the region.</summary>
    public Action? ChangedCallback;

    private uint _campMaskOld;
    private uint _campMaskNew;
    private uint _campMaskFull;

    public void Reset()
    {
        _campMaskOld = _campMaskNew = _campMaskFull = 0;
        ChangedCallback = null;
    }

    /// <summary>Reveals the region to the camp. The effect ends after a whole frame without another call.</summary>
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
