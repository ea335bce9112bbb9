namespace Skirmish.Lobby;

public enum eBPLvAwdsState { Cannot, CanGet, Got }

public enum eBPLvAwardLockState { Unlock, Lock }

/// <summary>A level of this season's passport and its awards: some for all players, and more for owners of the golden passport.</summary>
public sealed class BattlePassportLvData(Msg.BattleStageLvlAwardData row)
{
    public uint Lv => row.Lvl;
    public Msg.BattleStageLvlAwardData BaseData => row;

    /// <summary>Number of medals from this level to the next.</summary>
    public uint UpgradeNeedMedal => PassportRules.MedalsFor(Lv + 1);

    public eBPLvAwdsState BaseAwdState { get; private set; }
    public eBPLvAwdsState HonourAwdState { get; private set; }

    public int CanGetAwdsCnt =>
        (BaseAwdState == eBPLvAwdsState.CanGet ? 1 : 0) + (HonourAwdState == eBPLvAwdsState.CanGet ? 1 : 0);

    public eBPLvAwardLockState State =>
        BattlePassportMgr.Instance.CurLv < Lv ? eBPLvAwardLockState.Lock : eBPLvAwardLockState.Unlock;

    internal void UpdateAwdState(bool isHonour, eBPLvAwdsState state)
    {
        if (isHonour)
            HonourAwdState = row.ChargeAwards.Count > 0 ? state : eBPLvAwdsState.Cannot;
        else
            BaseAwdState = row.Awards.Count > 0 ? state : eBPLvAwdsState.Cannot;
    }

    internal void Update(uint curLv, bool hasPass)
    {
        if (BaseAwdState != eBPLvAwdsState.Got)
            UpdateAwdState(false, curLv >= Lv ? eBPLvAwdsState.CanGet : eBPLvAwdsState.Cannot);
        if (HonourAwdState != eBPLvAwdsState.Got)
            UpdateAwdState(true, hasPass && curLv >= Lv ? eBPLvAwdsState.CanGet : eBPLvAwdsState.Cannot);
    }
}
