using System.Collections;

namespace Skirmish.Client;

/// <summary>Animates currency icons that fly to their counter, which counts up as they arrive. The popup does not block input.</summary>
[ResourceConfig("UI/Popup/UIPopupAwardGold")]
public sealed class UIPopupAwardGold : UIMenu<UIPopupAwardGold>
{
    // Minimum amount per icon.
    private const uint MinPerIcon = 10;

    // Minimum number of icons, for the looks. Additional ones do not change the counter.
    private const int MinIcons = 5;

    public IconFlight ObjsRoot;

    // Shown if no open screen has a counter for the currency.
    public SceneNode Counter;
    public Image CounterIcon;
    public Label CounterSum;

    private Msg.ITEMTYPE _currency;
    private PlayerAttr? _attr;
    // The amount that the counters do not include yet.
    private uint _pendingCount;

    public static void ShowGold(uint goldCnt, Vector3 startPos, SceneNode? endTra = null) =>
        Show(Msg.ITEMTYPE.Money, goldCnt, startPos, endTra);

    public static void ShowDiamond(uint goldCnt, Vector3 startPos, SceneNode? endTra = null) =>
        Show(Msg.ITEMTYPE.Diamond, goldCnt, startPos, endTra);

    /// <param name="count">Already added to the player's balance.</param>
    /// <param name="target">Null for the counter of the topmost screen that has one, or else for the popup's own counter.</param>
    public static void Show(Msg.ITEMTYPE currency, uint count, Vector3 start, SceneNode? target = null)
    {
        if (SelfPlayerInfo.Instance.FindAttr(currency) is not { } attr)
            return;
        var icon = IconSpriteManager.Get(IconSpriteType.Token, (uint)currency);
        ShowPopup().Begin(currency, attr, icon, count, start, target ? target : FindCounter(currency));
    }

    private static SceneNode? FindCounter(Msg.ITEMTYPE currency) => UIMenuManager.Living.Reverse().OfType<Component>()
        .Where(menu => menu.SceneNode.Active).SelectMany(menu => menu.SceneNode.GetAllBelow<CurrencyCounter>())
        .Where(counter => counter.Kind == currency).Select(counter => counter.Icon.SceneNode).FirstOrDefault();

    // The player may go to a screen with a counter during the animation.
    protected override void OnUpdate()
    {
        if (Counter.Active && FindCounter(_currency))
            Counter.SetActive(false);
    }

    // The counters must show the real balance, however the animation ends.
    protected override void OnInvisable() => Release(_pendingCount);

    private void Begin(Msg.ITEMTYPE currency, PlayerAttr attr, Sprite? icon, uint count, Vector3 start, SceneNode? target)
    {
        StopRoutines();
        Release(_pendingCount);
        (_currency, _attr, _pendingCount) = (currency, attr, count);
        attr.ShowBias -= count;

        Counter.SetActive(!target);
        CounterIcon.Sprite = icon;
        ShowSum();
        UIPopupManager.Instance.Hold(StartRoutine(Fly(icon, count, start, target ? target! : CounterIcon.SceneNode)));
    }

    private IEnumerator Fly(Sprite? icon, uint count, Vector3 start, SceneNode target)
    {
        while (UIPopupAward.HasInstance)
            yield return null;

        var countingIcons = (uint)Math.Clamp(count / MinPerIcon, 1, ObjsRoot.MaxIcons);
        var icons = Math.Max((int)countingIcons, MinIcons);
        yield return ObjsRoot.Fly(icon, icons, start, target, landed =>
        {
            AudioManager.Instance.PlaySound("AbRes/Audio/UI/ui_collect_num1");
            if (landed < countingIcons)
                Release(count / countingIcons);
        });
        Release(_pendingCount);
        yield return Wait.Seconds(0.5f);
        Close();
    }

    private void Release(uint count)
    {
        count = Math.Min(count, _pendingCount);
        _pendingCount -= count;
        _attr?.ShowBias += count;
        ShowSum();
    }

    private void ShowSum() => CounterSum.Text = Util.NumberToString(_attr?.ShowValue ?? 0);
}
