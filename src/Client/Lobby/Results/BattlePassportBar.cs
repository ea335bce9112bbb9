using System.Collections;

namespace Skirmish.Client;

/// <summary>How far the medals of a battle carried the passport.</summary>
public sealed class BattlePassportBar : BattleShow
{
    private const float Time = 0.8f;

    public Label TxtBPLv;
    public Label TxtBPPro;
    public Slider SliBP;
    public string AudioTaskProcess = "AbRes/Audio/UI/ui_task_progress";

    private uint _medals;
    private bool _rose;

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    public override void Prepare(BattleEvalData battle)
    {
        _medals = (uint)battle.CountOf(Msg.ITEMTYPE.Medal);
        _rose = _medals > 0 && Passport.IsBPLvChange;
        SceneNode.SetActive(Passport.GetBPLvData(Passport.CurLv) != null);
        if (_rose)
            Show(Passport.PreLv, Passport.PreMedalCnt);
        else
            Show(Passport.CurLv, Passport.CurMedalCnt - Math.Min(_medals, Passport.CurMedalCnt));
    }

    public override IEnumerator Run()
    {
        if (_medals == 0)
            yield break;
        AudioManager.Instance.PlaySound(AudioTaskProcess);
        if (_rose)
        {
            yield return MoveTo(1);
            Show(Passport.CurLv, 0);
        }
        yield return MoveTo(ShareOf(Passport.CurLv, Passport.CurMedalCnt));
    }

    public override void Finish() => Show(Passport.CurLv, Passport.CurMedalCnt);

    public override void Celebrate()
    {
        if (_rose)
            UIPopupBPLvUp.ShowLvUp(new(Passport.PreLv, Passport.CurLv));
    }

    private static float ShareOf(uint level, uint medals) =>
        level < Passport.MaxLv && Passport.GetBPLvData(level) is { } row ? (float)medals / row.UpgradeNeedMedal : 1;

    private IEnumerator MoveTo(float end)
    {
        var start = SliBP.Value;
        for (var time = 0f; time < Time; time += Clock.Step)
        {
            SliBP.Value = start + (end - start) * time / Time;
            yield return null;
        }
        SliBP.Value = end;
    }

    private void Show(uint level, uint medals)
    {
        TxtBPLv.Text = Texts.Get("Result_Page", level);
        SliBP.Value = ShareOf(level, medals);
        TxtBPPro.Text = level < Passport.MaxLv && Passport.GetBPLvData(level) is { } row
            ? $"{medals}/{row.UpgradeNeedMedal}" : Texts.Get("Result_Max");
    }
}
