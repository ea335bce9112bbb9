using System.Collections;

namespace Skirmish.Client;

/// <summary>Animates the change of league points after a ranked battle, one reason after the other.</summary>
public sealed class UIBattleMedalChange : ResultAnimation
{
    private const float PointsPerSecond = 30;
    private const float MinSeconds = 0.6f;
    private const float MaxSeconds = 1.5f;

    public Image ImgDan;
    public Label TxtDan;
    public Label TxtMedal;

    /// <summary>The progress in the shown rank, without the change.</summary>
    public Slider ImgPec;

    /// <summary>Behind <see cref="ImgPec"/>: ends at the higher one of the old and the new score.</summary>
    public Slider ImgPecChange;

    /// <summary>Points for the battle, the bonus for the best player, and the bonus for low ranks.</summary>
    public UIKeyValue[] Reasons;
    public Label TxtUpPrompt;

    /// <summary>Plays "enter" at the start, "rise" at a higher rank, and "drop" at a lower one.</summary>
    public ClipPlayer AniDan;
    public string AudioEnter = "AbRes/Audio/UI/ui_task_progress";
    public string AudioUpgrade = "AbRes/Audio/UI/ui_rolelevelup";
    public string AudioDrop = "AbRes/Audio/UI/ui_title_speedline";
    public string AudioChg = "AbRes/Audio/UI/ui_collect_num";
    public string AudioChgEnd = "AbRes/Audio/UI/ui_collect_num1";

    private BattleEvalData _battle;
    private uint _shownDan;
    private uint _sound;

    private static string[] Names => ["BMC_Add_Lab", "BMC_AwdAdd_Lab", "BMC_AppAdd_Lab"];
    private int[] Changes => [_battle.Result.MMRChangeOne, (int)_battle.Result.MMRAward, (int)_battle.Result.MMRCupAdd];

    public override void Prepare(BattleEvalData battle)
    {
        _battle = battle;
        SceneNode.SetActive(battle.IsRanked);
        if (!battle.IsRanked)
            return;
        _shownDan = battle.PreDanLv;
        TxtUpPrompt.Text = "";
        foreach (var reason in Reasons)
            reason.SceneNode.SetActive(false);
        Show(battle.PreMMRValue);
    }

    public override IEnumerator Run()
    {
        var score = (int)_battle.PreMMRValue;
        if (Changes.Any(change => change != 0))
        {
            AniDan.Replay("enter");
            AudioManager.Instance.PlaySound(AudioEnter);
            yield return Wait.Seconds(AniDan.LengthOf("enter"));
        }
        for (var i = 0; i < Reasons.Length; i++)
        {
            if (Changes[i] is not (not 0 and var change))
                continue;
            ShowReason(i);
            _sound = AudioManager.Instance.PlayLoopSound(AudioChg);
            var seconds = Math.Clamp(Math.Abs(change) / PointsPerSecond, MinSeconds, MaxSeconds);
            for (var time = 0f; time < seconds; time += Clock.DeltaTime)
            {
                Show((uint)(score + (int)(change * time / seconds)));
                yield return null;
            }
            StopSound();
            AudioManager.Instance.PlaySound(AudioChgEnd);
            Show((uint)(score += change));
        }
    }

    public override void Finish()
    {
        StopSound();
        for (var i = 0; i < Reasons.Length; i++)
            ShowReason(i);
        Show(_battle.Result.Stat?.MMR ?? _battle.PreMMRValue);
        TxtUpPrompt.Text = _shownDan > _battle.PreDanLv ? Texts.Get("BMC_Up_Prompt")
            : _shownDan < _battle.PreDanLv ? Texts.Get("BMC_Down_Prompt")
            : "";
        TxtUpPrompt.Color = _shownDan > _battle.PreDanLv ? Theme.Moss : Theme.Ink;
        UIHallEvaluate.WantShow |= _shownDan > _battle.PreDanLv;
    }

    public override void Celebrate()
    {
        if (_battle.Result.SeasonAwards.Count > 0)
            UIPopupAward.ShowSeasonAward(_battle.Result.SeasonAwards.Select(award => new AwardConsumeHandler.AppendAward(award, 0)));
    }

    [Control]
    private void OnClickMedal() => UIPopupTips.ShowItem(
        ImgDan.SceneNode, Texts.Get("BA_Role_Medal_Title"),
        Texts.Get("TM_MMR_Prompt", SelfPlayerInfo.Instance.MMRStart, SelfPlayerInfo.Instance.MMREnd));

    protected override void OnDisable() => StopSound();

    // Reasons without a change are hidden, except for the battle itself.
    private void ShowReason(int i)
    {
        Reasons[i].SceneNode.SetActive(i == 0 || Changes[i] != 0);
        Reasons[i].Key.Text = Texts.Get(Names[i]);
        Reasons[i].Value.Text = $"{Changes[i]:+0;-0;0}";
    }

    private void Show(uint score)
    {
        if (DanDataMgr.Instance.GetDanDataByScore(score) is not { } dan)
            return;
        ImgDan.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, dan.DanLv);
        TxtDan.Text = dan.BaseData.Name;
        TxtMedal.Text = DanDataMgr.Instance.GetMetalProgressString(score);
        ShowProgress(dan, score);
        if (dan.DanLv == _shownDan)
            return;
        var hasRisen = dan.DanLv > _shownDan;
        AniDan.Replay(hasRisen ? "rise" : "drop");
        AudioManager.Instance.PlaySound(hasRisen ? AudioUpgrade : AudioDrop);
        _shownDan = dan.DanLv;
    }

    private void ShowProgress(DanData dan, uint score)
    {
        var before = dan.DanLv > _battle.PreDanLv ? 0 : dan.DanLv < _battle.PreDanLv ? 1 : dan.GetProgress(_battle.PreMMRValue);
        var now = dan.GetProgress(score);
        ImgPec.Value = Math.Min(before, now);
        ImgPecChange.Value = Math.Max(before, now);
        ImgPecChange.Bar = now < before ? Theme.Bad : Theme.Good;
    }

    private void StopSound()
    {
        AudioManager.Instance.StopSound(_sound);
        _sound = 0;
    }
}
