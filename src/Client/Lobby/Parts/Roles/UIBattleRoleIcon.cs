using System.Collections;

namespace Skirmish.Client;

/// <summary>A fighter's experience after a battle. The bar fills up once for each gained level, and then to the current progress.</summary>
public sealed class UIBattleRoleIcon : PrefabInstance<UIBattleRoleIcon>
{
    public PreviewSlot ObjRole;
    public Label TxtName;
    public Label TxtLv;
    public Slider SliExp;

    /// <summary>The progress in numbers: the experience in this level, and the amount for the next one.</summary>
    public Label TxtProgress;

    /// <summary>The experience gained.</summary>
    public Label TxtExp;

    /// <summary>Shown when the fighter has reached a new level.</summary>
    public SceneNode TxtPro;

    /// <summary>Shown if the player does not own the fighter.</summary>
    public SceneNode TxtHaveNo;

    /// <summary>Played for each new level.</summary>
    public ParticleSystem PSMove;

    /// <summary>Seconds to fill the whole bar.</summary>
    public float OneTimesDur = 1.5f;
    public string AudioExp = "AbRes/Audio/UI/ui_collect_num";
    public string AudioLvUp = "AbRes/Audio/UI/ui_hero_levelup";

    private Msg.CSDTRoleExpChange _lastExp;
    private RoleData? _roleData;
    private Routine? _fill;
    private uint _level;
    private uint _sound;

    /// <summary>Raised for each new level, with the position of its effect.</summary>
    public Handlers<Vector3> LevelGained { get; } = new();

    /// <summary>Raised when the animation has ended.</summary>
    public Handlers<UIBattleRoleIcon> Finished { get; } = new();

    public bool IsFilling => _fill is { Done: false };

    /// <summary>
    /// Shows the fighter as it was before the battle. Its data already contain the new experience, so the old values are calculated back.
    /// </summary>
    public void Initialize(Msg.CSDTRoleExpChange change)
    {
        _lastExp = change;
        _roleData = RoleDataMgr.Instance.GetRoleDataById(change.Id);
        (_level, var exp) = RoleData.GetStartLvExp(_roleData?.Lv ?? 1, _roleData?.Exp ?? 0, change.AwardExp);
        ObjRole.Show(change.Id);
        TxtName.Text = Tables.GetRoleInfo(change.Id)?.Name ?? "";
        TxtPro.SetActive(false);
        TxtHaveNo.SetActive(_roleData is not { IsOwn: true });
        TxtExp.SceneNode.SetActive(_roleData is { IsOwn: true });
        TxtExp.Text = Texts.Get("BA_Exp_Add_Pro", change.AwardExp);
        ShowLevel();
        ShowProgress(RoleData.GetLvProgress(_level, exp));
    }

    public void ShowExpChange()
    {
        StopRoutines();
        _fill = StartRoutine(Fill());
    }

    /// <summary>Skips to the end of the animation.</summary>
    public void Finish()
    {
        StopRoutines();
        StopSound();
        if (_roleData is not { IsOwn: true })
            return;
        TxtPro.SetActive(_lastExp.Lvl > 0);
        _level = _roleData.Lv;
        ShowLevel();
        ShowProgress(_roleData.LvProgress);
    }

    protected override void OnDisable() => StopSound();

    private IEnumerator Fill()
    {
        if (_roleData is { IsOwn: true })
        {
            _sound = AudioManager.Instance.PlayLoopSound(AudioExp);
            for (var remainingLevels = _lastExp.Lvl; remainingLevels > 0; remainingLevels--)
            {
                yield return MoveBar(1);
                yield return ShowNewLevel();
            }
            yield return MoveBar(RoleData.GetLvProgress(_level, _lastExp.LeftExp));
            StopSound();
        }
        Finished.Raise(this);
    }

    private IEnumerator MoveBar(float end)
    {
        var start = SliExp.Value;
        for (var time = 0f; time < OneTimesDur * (end - start); time += Clock.DeltaTime)
        {
            ShowProgress(start + time / OneTimesDur);
            yield return null;
        }
        ShowProgress(end);
    }

    private IEnumerator ShowNewLevel()
    {
        _level++;
        ShowLevel();
        ShowProgress(0);
        TxtPro.SetActive(true);
        PSMove.Play();
        AudioManager.Instance.PlaySound(AudioLvUp);
        LevelGained.Raise(PSMove.SceneNode.Position);
        SliExp.SceneNode.ScaleTo(1.2f, 0.25f).Loops(2, yoyo: true);
        yield return Wait.Seconds(0.5f);
    }

    private void ShowLevel() => TxtLv.Text = Texts.Get("Common_Lv_1", _level);

    private void ShowProgress(float progress)
    {
        SliExp.Value = progress;
        TxtProgress.Text = Tables.GetRoleLvData(_level + 1) is { Exp: var requiredExp }
            ? $"{MathF.Round(progress * requiredExp)}/{requiredExp}"
            : Texts.Get("Role_Max");
    }

    private void StopSound()
    {
        AudioManager.Instance.StopSound(_sound);
        _sound = 0;
    }
}
