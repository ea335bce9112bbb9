using System.Collections;

namespace Skirmish.Client;

/// <summary>The progress bar of the passport, with its level and the medals for the next one.</summary>
public sealed class PassportBar : Component
{
    private const float CountSeconds = 0.8f;

    public Label TxtLv;
    public Label TxtPro;
    public Slider Slider;

    /// <summary>Text key for the level. Empty to show only the number.</summary>
    public string LvText = "";
    public string AudioTaskProcess = "AbRes/Audio/UI/ui_task_progress";

    private uint _level;
    private float _medals;

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    public void ShowNow() => Show(Passport.CurLv, Passport.CurMedalCnt);

    public void Show(uint level, float medals)
    {
        (_level, _medals) = (level, medals);
        var requiredMedals = level < Passport.MaxLv ? Passport.GetBPLvData(level)?.UpgradeNeedMedal ?? 0 : 0;
        TxtLv.Text = LvText == "" ? $"{level}" : Texts.Get(LvText, level);
        TxtPro.Text = requiredMedals == 0 ? Texts.Get("BP_Max") : $"{(uint)medals}/{requiredMedals}";
        Slider.Value = requiredMedals == 0 ? 1 : medals / requiredMedals;
    }

    /// <summary>Animates the bar from the shown state to the current one.</summary>
    public IEnumerator AnimateToCurrent()
    {
        AudioManager.Instance.PlaySound(AudioTaskProcess);
        if (_level < Passport.CurLv)
        {
            yield return CountTo(Passport.GetBPLvData(_level)?.UpgradeNeedMedal ?? 0);
            Show(Passport.CurLv, 0);
        }
        yield return CountTo(Passport.CurMedalCnt);
    }

    private IEnumerator CountTo(uint end)
    {
        var start = _medals;
        for (var time = 0f; time < CountSeconds; time += Clock.DeltaTime)
        {
            Show(_level, start + (end - start) * time / CountSeconds);
            yield return null;
        }
        Show(_level, end);
    }
}
