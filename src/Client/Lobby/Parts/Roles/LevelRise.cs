/*
 * Show fills the rows, makes them transparent and starts a routine that fades them in one by one,
 * then counts up the experience. Both the routine and Skip end in Finish, which writes the final
 * amount and activates ObjContinue. That node's active state is also the flag that Finished reads,
 * so nothing else should toggle it.
 */
using System.Collections;

namespace Skirmish.Client;

/// <summary>Animates the bonuses of a new level, line by line.</summary>
public sealed class LevelRise : Component
{
    private const float LineSeconds = 0.25f;

    public Label TxtLv;
    public RowList Attrs;

    /// <summary>Experience that the player gained.</summary>
    public Label TxtExp;
    public SceneNode ObjContinue;
    public string AudioLevel = "AbRes/Audio/UI/ui_rune_levelup_success";
    public string AudioAttr = "AbRes/Audio/UI/ui_rune_levelup_att";

    /// <summary>Played while the experience counts up.</summary>
    public string AudioExp = "AbRes/Audio/UI/ui_collect_num1";

    /// <summary>
    /// What fades in, in this order: the bonus rows, then the experience label if any was gained.
    /// </summary>
    private readonly List<CanvasGroup> _lines = [];
    private uint _addExp;
    private uint _sound;

    /// <summary>True when the animation has ended.</summary>
    public bool Finished => ObjContinue.ActiveSelf;

    public void Show(uint level, IEnumerable<Bonus> gains, uint addExp)
    {
        // Must be set before Describe is called below, which returns an empty text while this is
        // 0.
        _addExp = addExp;
        TxtLv.Text = Texts.Get("Common_Lv_1", level);
        _lines.Clear();
        Attrs.Fill(gains, (LevelRiseLine line, Bonus gain) => _lines.Add(line.Show(gain)));
        TxtExp.Text = Describe(0);
        if (addExp > 0)
            _lines.Add(TxtExp.SceneNode.GetOrAdd<CanvasGroup>());
        // Hidden by alpha rather than deactivated, so that the routine can fade each one in.
        _lines.ForEach(line => line.Alpha = 0);
        ObjContinue.SetActive(false);
        // A routine left from an earlier Show would otherwise animate the new lines as well.
        StopRoutines();
        StartRoutine(Run());
    }

    /// <summary>Skips to the end of the animation. Returns false if it has already ended.</summary>
    public bool Skip()
    {
        if (Finished)
            return false;
        StopRoutines();
        _lines.ForEach(line => line.Alpha = 1);
        Finish(_addExp);
        return true;
    }

    /// <summary>
    /// The counting sound loops, so it has to be stopped if the component is disabled halfway.
    /// </summary>
    protected override void OnDisable() => AudioManager.Instance.StopSound(_sound);

    private IEnumerator Run()
    {
        AudioManager.Instance.PlaySound(AudioLevel);
        TxtLv.SceneNode.ScaleTo(1.25f, LineSeconds).Loops(2, yoyo: true);
        // Waits 0.5 s, the time of the label's two scaling loops of 0.25 s each.
        yield return Wait.Seconds(2 * LineSeconds);
        foreach (var line in _lines)
        {
            AudioManager.Instance.PlaySound(AudioAttr);
            Tween.To(line, () => line.Alpha, alpha => line.Alpha = alpha, 1, LineSeconds);
            yield return Wait.Seconds(LineSeconds);
        }
        if (_addExp > 0)
            yield return CountExp();
        Finish(_addExp);
    }

    /// <summary>
    /// Counts for about 0.5 s: with 200 experience, the label shows 100 at half progress. The loop
    /// ends without showing the full amount, which Finish then writes.
    /// </summary>
    private IEnumerator CountExp()
    {
        _sound = AudioManager.Instance.PlayLoopSound(AudioExp);
        for (var progress = 0f; progress < 1; progress += Clock.DeltaTime / (2 * LineSeconds))
        {
            TxtExp.Text = Describe((uint)(progress * _addExp));
            yield return null;
        }
    }

    private void Finish(uint exp)
    {
        AudioManager.Instance.StopSound(_sound);
        TxtExp.Text = Describe(exp);
        ObjContinue.SetActive(true);
    }

    private string Describe(uint exp) => _addExp == 0 ? "" : Texts.Get("Rune_Learned", exp);
}

/// <summary>One bonus, with its values before and after.</summary>
public sealed class LevelRiseLine : Component
{
    public Label Name;
    public Label Before;
    public Label After;
    public CanvasGroup Group;

    /// <summary>
    /// Returns the row's group so that the caller can fade it. A bonus without a previous value
    /// leaves that label empty.
    /// </summary>
    public CanvasGroup Show(Bonus gain)
    {
        Name.Text = gain.Name;
        Before.Text = gain.Before is { } before ? Bonus.Percent(before) : "";
        After.Text = Bonus.Percent(gain.After);
        return Group;
    }
}
