using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows new awards one by one. A press skips the current animation, or continues with the next award.</summary>
[ResourceConfig("UI/Popup/UIPopupAward")]
public sealed class UIPopupAward : UIMenu<UIPopupAward>
{
    // Seconds that "you already have this" is shown. The award that replaces the item follows automatically.
    private const float OwnedSeconds = 1.25f;

    private const float DrawSeconds = 2;

    // How often the draw animation cycles through all possible fighters.
    private const int DrawCycles = 10;

    public Label TxtTitle;
    public Label TxtPrompt;
    public AwardStage Stage;
    public Button BtnSkip;

    /// <summary>Shown for a bonus that came with a purchase.</summary>
    public SceneNode ObjGive;

    /// <summary>Shows the fighters of the draw animation.</summary>
    public Image RandomRoleIcon;

    // The award that the golden passport would add.
    public SceneNode ObjBPHonourAwd;
    public UIAwardItem BPAwdItem;

    private readonly Queue<Entry> _entries = new();
    private readonly List<Msg.Award> _won = [];
    private Msg.Award? _honour;
    private Routine? _run;
    private bool _pressed;

    /// <param name="Gain">Null for a month card.</param>
    private readonly record struct Entry(
        AwardConsumeHandler.AppendAward? Gain, string Title, string Prompt = "", bool IsGift = false)
    {
        public bool IsOwned => Gain != null && Util.IsOwned(Gain.Award);
    }

    /// <param name="bgive">True for a bonus that came with a purchase.</param>
    /// <param name="prompt">Shown below each award, instead of its expiry date.</param>
    public static void Show(IEnumerable<AwardConsumeHandler.AppendAward> awards, bool bgive = false, string prompt = "") =>
        ShowPopup().Add(awards.Select(gain =>
            new Entry(gain, TitleOf(gain.Award), prompt == "" ? GetExpiryText(gain.Award) : prompt, bgive)));

    /// <summary>Shows the awards of a season.</summary>
    public static void ShowSeasonAward(IEnumerable<AwardConsumeHandler.AppendAward> awards) =>
        ShowPopup().Add(awards.Select(gain => new Entry(gain, TitleOf(gain.Award), gain.Award.Type == Msg.ITEMTYPE.Skin
            ? Texts.Get("PA_Other_1", AwardTips.Of(gain.Award)?.Title)
            : "")));

    /// <summary>Shows the awards of a passport level.</summary>
    /// <param name="honourAwd">The award that the golden passport would add.</param>
    public static void ShowBPAward(IEnumerable<AwardConsumeHandler.AppendAward> awards, Msg.Award? honourAwd)
    {
        ShowPopup()._honour = honourAwd;
        Show(awards);
    }

    /// <param name="endTime">In seconds of the server's clock.</param>
    public static void ShowMonthCard(bool bRenew, long endTime)
    {
        var (title, end) = bRenew ? ("MonthCard_8", "MonthCard_6") : ("MonthCard_7", "MonthCard_0");
        ShowPopup().Add([new(null, Texts.Get(title), AppendDate(end, endTime))]);
    }

    /// <summary>The expiry date of portraits and frames that are available for a limited time.</summary>
    private static string GetExpiryText(Msg.Award award) =>
        award.Type is Msg.ITEMTYPE.HeadPic or Msg.ITEMTYPE.HeadPicFrame && Item.Of(award).EndTime is > 0 and var end
            ? AppendDate("MonthCard_0", end)
            : "";

    private static string AppendDate(string key, long time) =>
        $"{Texts.Get(key)} {ServerClock.Instance.GetSvrDateTime(time):yyyy-MM-dd HH:mm:ss}";

    private static string TitleOf(Msg.Award award) =>
        Texts.Get($"PA_Title_{(int)award.Type}") is not "" and var title ? title : Texts.Get("AwardTitleDefault");

    private void Add(IEnumerable<Entry> entries)
    {
        foreach (var entry in entries)
        {
            _entries.Enqueue(entry);
            if (entry is { Gain: { } gain, IsOwned: false })
                _won.Add(gain.Award);
        }
        BtnSkip.SceneNode.SetActive(_entries.Count > 0);
        _run ??= StartRoutine(Run());
    }

    [Control]
    private void OnClickContinue()
    {
        _pressed = true;
        Stage.Skip();
    }

    /// <summary>Closes the popup, and offers to use the new items, including skipped ones.</summary>
    [Control]
    private void Finish()
    {
        Close();
        UIShowQuickUse.Show(_won);
    }

    private IEnumerator Run()
    {
        var expected = false;
        while (_entries.TryDequeue(out var entry))
        {
            TxtTitle.Text = entry.IsOwned ? Texts.Get("AwardTitleDefault") : entry.Title;
            TxtPrompt.Text = entry.IsOwned ? Texts.Get(OwnedText(entry.Gain!.Award.Type)) : entry.Prompt;
            ObjGive.SetActive(entry.IsGift);
            BtnSkip.SceneNode.SetActive(_entries.Count > 0);

            // A random fighter ticket is followed by the fighter that it has drawn.
            var drawn = entry.Gain is { Award.Type: Msg.ITEMTYPE.RandRoleTicket } && _entries.TryPeek(out var next)
                && next.Gain is { Award: { Type: Msg.ITEMTYPE.Role } role } ? (uint)Item.Of(role).Id : 0;
            yield return drawn != 0 ? Draw(drawn) : Present(entry, expected);
            expected = drawn != 0;
        }
        Finish();
    }

    private IEnumerator Present(Entry entry, bool expected)
    {
        if (entry.Gain is { } gain)
            yield return Stage.Show(gain, expected);
        else
            yield return Stage.ShowPicture(ResourceManager.Load<Sprite>("kit/passgold"), entry.Title);

        if (entry.IsOwned)
        {
            yield return Stage.WaitOrSkip(OwnedSeconds);
            yield break;
        }

        if (_honour != null && _entries.Count == 0)
        {
            BPAwdItem.InitAward(_honour);
            ObjBPHonourAwd.SetActive(true);
        }
        for (_pressed = false; !_pressed;)
            yield return null;
    }

    private static string OwnedText(Msg.ITEMTYPE type) => type switch
    {
        Msg.ITEMTYPE.Role => "PA_HasRole",
        Msg.ITEMTYPE.Skin => "PA_HasSkin",
        Msg.ITEMTYPE.GravestoneSkin => "PA_HasTombstone",
        Msg.ITEMTYPE.GorlinSkin => "PA_HasGorlin",
        Msg.ITEMTYPE.HeadPic => "PA_HasPortrait",
        Msg.ITEMTYPE.HeadPicFrame => "PA_HasPicFrame",
        _ => "PA_HasExpression",
    };

    /// <summary>Cycles through all possible fighters, slows down, and stops at the drawn one.</summary>
    private IEnumerator Draw(uint role)
    {
        var roles = RoleDataMgr.GetAllValidRoleCanBuyUseMoneyOrDiamond();
        roles.Remove(role);
        roles.Add(role);
        Stage.Clear();
        RandomRoleIcon.SceneNode.SetActive(true);
        AudioManager.Instance.PlaySound("AbRes/Audio/UI/ui_collect_hero1");
        _pressed = false;
        for (var time = 0f; time < DrawSeconds && !_pressed; time += Clock.DeltaTime)
        {
            var steps = (int)(Ease.OutCubic.At(time / DrawSeconds) * roles.Count * DrawCycles);
            RandomRoleIcon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, roles[steps % roles.Count]);
            yield return null;
        }
        RandomRoleIcon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, role);
        yield return Wait.Seconds(0.5f);
        RandomRoleIcon.SceneNode.SetActive(false);
    }
}
