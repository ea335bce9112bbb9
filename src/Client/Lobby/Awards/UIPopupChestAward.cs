using System.Collections;

namespace Skirmish.Client;

/// <summary>Opens a chest and shows its contents one by one, in ascending rarity, and then all together.</summary>
[ResourceConfig("UI/Popup/UIPopupChestAward")]
public sealed class UIPopupChestAward : UIMenu<UIPopupChestAward>
{
    private const float SummaryInterval = 0.15f;

    // Seconds without input until a hint is shown.
    private const float HintDelay = 5;

    /// <summary>Parent of the chest and its effects.</summary>
    public SceneNode Chest;
    public Image ObjChest;

    /// <summary>Plays "open" when the chest opens, and "give" for each item.</summary>
    public ClipPlayer AniChest;

    public ParticleSystem PSPre;

    /// <summary>The hint: a hand that presses the chest.</summary>
    public SceneNode AniFinger;

    /// <summary>The number of items left in the chest.</summary>
    public Label TxtChestCount;

    public AwardStage Stage;
    public SceneNode ObjSkip;
    public SceneNode ObjLast;
    public RowList TraParents;

    // The award that the golden passport would add.
    public SceneNode ObjBPHonourAwd;
    public UIAwardItem BPAwdItem;

    private List<AwardConsumeHandler.AppendAward> _awards = [];
    private uint _chest;
    private Msg.Award? _honour;
    private bool _pressed;

    public static void Show(IEnumerable<AwardConsumeHandler.AppendAward> awds, uint chestId) =>
        ShowPopup().Begin(awds, chestId, honour: null);

    /// <param name="awd">The award that the golden passport would add.</param>
    public static void ShowBPAward(IEnumerable<AwardConsumeHandler.AppendAward> awds, uint chestId, Msg.Award? awd) =>
        ShowPopup().Begin(awds, chestId, awd);

    private void Begin(IEnumerable<AwardConsumeHandler.AppendAward> awards, uint chest, Msg.Award? honour)
    {
        _awards = [.. awards.OrderBy(gain => AwardIcons.RarityOf(gain.Award))];
        _chest = chest;
        _honour = honour;
        ObjLast.SetActive(false);
        Chest.SetActive(true);
        ObjSkip.SetActive(true);
        StopRoutines();
        StartRoutine(Run());
    }

    [Control]
    private void OnClick()
    {
        _pressed = true;
        Stage.Skip();
    }

    [Control]
    private void OnClickSkip()
    {
        StopRoutines();
        StartRoutine(ShowLast());
    }

    private IEnumerator Run()
    {
        yield return Open();
        for (var i = 0; i < _awards.Count; i++)
        {
            TxtChestCount.Text = $"{_awards.Count - i - 1}";
            AniChest.Replay("give");
            yield return Stage.Show(_awards[i]);
            yield return WaitForPress();
        }
        yield return ShowLast();
    }

    private IEnumerator Open()
    {
        Stage.Clear();
        ObjChest.Sprite = AwardIcons.ChestOf(_chest, open: false);
        TxtChestCount.Text = $"{_awards.Count}";
        AudioManager.Instance.PlaySound("AbRes/Audio/UI/ui_treasure");
        AniChest.Replay("open");
        for (_pressed = false; AniChest.IsPlaying && !_pressed;)
            yield return null;
        ObjChest.Sprite = AwardIcons.ChestOf(_chest, open: true);
        PSPre.Play();
    }

    private IEnumerator ShowLast()
    {
        Stage.Clear();
        Chest.SetActive(false);
        ObjSkip.SetActive(false);
        ObjLast.SetActive(true);

        // All items are in the grid from the start, so that it does not change while they appear.
        TraParents.FillAwards(_awards.Select(gain => gain.Award));
        var items = TraParents.SceneNode.Children.Where(item => item.ActiveSelf).ToList();
        items.ForEach(item => item.LocalScale = Vector3.Zero);
        foreach (var item in items)
        {
            item.LocalScale = Vector3.One;
            AudioManager.Instance.PlaySound("AbRes/Audio/UI/ui_box_show");
            yield return Wait.Seconds(SummaryInterval);
        }
        if (_honour != null)
        {
            BPAwdItem.InitAward(_honour);
            ObjBPHonourAwd.SetActive(true);
        }
        yield return WaitForPress();
        Close();
    }

    private IEnumerator WaitForPress()
    {
        var end = Clock.Time + HintDelay;
        for (_pressed = false; !_pressed;)
        {
            AniFinger.SetActive(Clock.Time > end);
            yield return null;
        }
        AniFinger.SetActive(false);
    }
}
