namespace Skirmish.Client;

/// <summary>A passport level with its free award and the one for owners of the golden passport.</summary>
public sealed class UIBattlePassportAwardItem : Component, IScrollViewFillItem
{
    public Label TxtLv;

    /// <summary>The two halves of the progress line: up to this level, and from here to the next one.</summary>
    public SceneNode ObjReached;
    public SceneNode ObjPassed;
    public BattlePassportAwardSlot Free;
    public BattlePassportAwardSlot Honour;

    private BattlePassportLvData? _data;

    public void SetFillParam(object? p, int idx)
    {
        _data = p as BattlePassportLvData;
        if (_data is not { } data)
            return;
        TxtLv.Text = $"{data.Lv}";
        var current = BattlePassportMgr.Instance.CurLv;
        ObjReached.SetActive(current >= data.Lv);
        ObjPassed.SetActive(current > data.Lv);
        Free.Show(data.BaseData.Awards, data.BaseAwdState, isLocked: false, Claim);
        Honour.Show(data.BaseData.ChargeAwards, data.HonourAwdState, !BattlePassportMgr.Instance.IsHonour, Claim);
    }

    private void Claim(BattlePassportAwardSlot slot) => BattlePassportMgr.Instance.ReqGetBPLvAward(_data!.Lv, slot == Honour);
}
