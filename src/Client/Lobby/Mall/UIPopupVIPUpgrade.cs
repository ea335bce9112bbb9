using System.Collections;

namespace Skirmish.Client;

/// <summary>Celebrates a new VIP level: the bar fills once for each level gained, and then shows the progress towards the next.</summary>
[ResourceConfig("UI/Popup/UIPopupVIPUpgrade")]
public sealed class UIPopupVIPUpgrade : UIMenu<UIPopupVIPUpgrade>
{
    private const float FillSeconds = 0.8f;

    public Label TxtUpPrompt;
    public Label TxtVipLv;
    public Slider SliPro;
    public Label TxtPro;
    public Label TxtNextNeed;
    public ParticleSystem PSUp;
    public SceneNode ObjContinue;

    private uint _sound;

    public static void Show(uint preLv, uint curLv)
    {
        var popup = ShowPopup();
        popup.StartRoutine(popup.Run(preLv, curLv));
    }

    // Needed because Escape can close the popup during the animation.
    protected override void OnInvisable() => AudioManager.Instance.StopSound(_sound);

    private IEnumerator Run(uint from, uint to)
    {
        ObjContinue.SetActive(false);
        for (var level = from; level < to; level++)
            yield return ShowLevelUp(level);
        ShowProgress(to);
        ObjContinue.SetActive(true);
    }

    private IEnumerator ShowLevelUp(uint level)
    {
        TxtVipLv.Text = $"{level}";
        TxtUpPrompt.Text = "";
        TxtPro.Text = "";
        TxtNextNeed.Text = "";
        SliPro.Value = 0;
        Tween.To(SliPro, () => SliPro.Value, value => SliPro.Value = value, 1, FillSeconds);
        _sound = AudioManager.Instance.PlayLoopSound("AbRes/Audio/UI/ui_collect_num1");
        yield return Wait.Seconds(FillSeconds);
        AudioManager.Instance.StopSound(_sound);

        PSUp.Play();
        AudioManager.Instance.PlaySound("AbRes/Audio/UI/ui_getactive");
        TxtVipLv.Text = $"{level + 1}";
        TxtUpPrompt.Text = Texts.Get("VIP_5", level + 1);
        yield return Wait.Seconds(1);
    }

    private void ShowProgress(uint level)
    {
        TxtVipLv.Text = $"{level}";
        if (TaskOf(level + 1) is not { } next)
        {
            (SliPro.Value, TxtPro.Text) = (1, "MAX");
            return;
        }
        var start = TaskOf(level)?.TargetProg ?? 0;
        var target = Math.Max(1, (next.TargetProg - start) / next.Unit);

        // If several levels were reached at once, the payments may already exceed the next one.
        var current = Math.Min(target, (next.CurProg - Math.Min(start, next.CurProg)) / next.Unit);
        Tween.To(SliPro, () => 0, value => SliPro.Value = value, current / (float)target, FillSeconds);
        TxtPro.Text = $"{current}/{target}";
        TxtNextNeed.Text = current < target ? Texts.Get("Vip_Next", target - current, level + 1) : "";
    }

    private static ActivityTaskData? TaskOf(uint level) =>
        VipMemberInfo.GetDataByLv(level) is { } vip ? VipLevels.PaymentsFor(vip) : null;

    [Control]
    private void OnClickContinue()
    {
        if (ObjContinue.ActiveSelf)
            Close();
    }
}
