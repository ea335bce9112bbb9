using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// Presents a single award with an animation. Fighters, outfits, pillows and moths (shown in place of defeated fighters) appear as animated
/// previews after a drum roll.
/// </summary>
public sealed class AwardStage : Component
{
    private const float DrumRollSeconds = 1.5f;

    public SceneNode Card;
    public Image Icon;
    public PreviewSlot Fighter;
    public Image Frame;
    public Label TxtName;
    public Label TxtCount;

    /// <summary>Counts up from the number that the player had to the number that they have now.</summary>
    public CountUp Held;

    /// <summary>For charms: the progress of pieces towards the next level.</summary>
    public Slider Pieces;

    /// <summary>Shown as soon as there are enough pieces for the next level.</summary>
    public SceneNode ObjReady;

    /// <summary>Covers the fighter until it is revealed.</summary>
    public SceneNode Veil;

    public ClipPlayer Appear;
    public ParticleSystem PSShow;

    private bool _isSkipped;
    private float _pieces;

    /// <summary>Skips the animations.</summary>
    public void Skip()
    {
        _isSkipped = true;
        Held.Finish();
        Tween.Kill(Pieces);
        ShowPieces(_pieces);
    }

    /// <summary>A routine that ends when the animation has ended.</summary>
    /// <param name="expected">True if the player already knows which fighter it is, so that the drum roll is skipped.</param>
    public IEnumerator Show(AwardConsumeHandler.AppendAward gain, bool expected = false)
    {
        var (award, item) = (gain.Award, Item.Of(gain.Award));
        Clear();
        if (Fighter.Show(item) && !expected)
            yield return PlayDrumRoll();

        TxtCount.Text = item.Id == 0 || item.Count > 1 ? $"× {Util.NumberToString(item.Count)}" : "";
        ShowHeld(item, gain.OldVal1);
        var name = AwardTips.Of(award)?.Title;
        if (string.IsNullOrEmpty(name))
            name = Texts.Get("ItemName_Unknown");
        AwardIcons.Show(Icon, award);
        yield return Show(name, AwardIcons.RarityOf(award));
    }

    /// <summary>Presents a picture that does not belong to an award.</summary>
    public IEnumerator ShowPicture(Sprite? icon, string name)
    {
        Clear();
        TxtCount.Text = "";
        Held.SceneNode.SetActive(false);
        Pieces.SceneNode.SetActive(false);
        AwardIcons.Show(Icon, icon);
        return Show(name, Rarity.Festive);
    }

    /// <summary>Waits. Ends early if the player skips the animations.</summary>
    public IEnumerator WaitOrSkip(float seconds)
    {
        for (var time = 0f; time < seconds && !_isSkipped; time += Clock.DeltaTime)
            yield return null;
    }

    public void Clear()
    {
        _isSkipped = false;
        Card.SetActive(false);
        Veil.SetActive(false);
        Fighter.Show(0);
    }

    private IEnumerator Show(string name, Rarity rarity)
    {
        Card.SetActive(true);
        TxtName.Text = name;
        Icon.SceneNode.SetActive(!Fighter.IsTaken);
        rarity.Frame(Frame);

        Appear.Replay();
        PSShow.Stop();
        PSShow.Play();
        AudioManager.Instance.PlaySound(rarity >= Rarity.Festive ? "AbRes/Audio/UI/ui_getactive" : "AbRes/Audio/UI/ui_box_show");
        while (!_isSkipped && (Appear.IsPlaying || Held.IsRunning))
            yield return null;
    }

    // For charms, the bar fills as fast as the number next to it counts up.
    private void ShowHeld(Item item, int before)
    {
        var charm = item.Type == Msg.ITEMTYPE.Crystal ? RuneDataMgr.Instance.GetRuneDataById((uint)item.Id) ?? new((uint)item.Id) : null;
        var needed = charm?.UpgradeNeedChipCount ?? 0;
        Held.SceneNode.SetActive(item.Count > 0 && (before > 0 || needed > 0));
        Held.Format = needed > 0 ? Texts.Get("PA_Pieces", "{0}", needed, charm!.Lv + 1) : Texts.Get("PA_Held");
        Held.Run(before, before + item.Count);

        Pieces.SceneNode.SetActive(needed > 0);
        if (needed == 0)
            return;
        _pieces = (before + item.Count) / (float)needed;
        Tween.Kill(Pieces);
        ShowPieces(before / (float)needed);
        Tween.To(Pieces, () => Pieces.Value, ShowPieces, _pieces, Held.Time);
    }

    private void ShowPieces(float progress)
    {
        Pieces.Value = progress;
        ObjReady.SetActive(progress >= 1);
    }

    private IEnumerator PlayDrumRoll()
    {
        Veil.SetActive(true);
        var drums = AudioManager.Instance.PlaySound("AbRes/Audio/UI/ui_exchange");
        yield return WaitOrSkip(DrumRollSeconds);
        AudioManager.Instance.StopSound(drums);
        Veil.SetActive(false);
        _isSkipped = false;
    }
}
