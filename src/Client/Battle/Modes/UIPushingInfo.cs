namespace Skirmish.Client;

/// <summary>The panel of a battle about something that is pushed: where that is on its way, who moves it, and the time.</summary>
public abstract class UIPushingInfo<T> : UIModeInfo<T> where T : UIPushingInfo<T>
{
    public SceneNode TimerRoot;

    /// <summary>Its whole length is the way.</summary>
    public Slider RatioSlider;

    /// <summary>Travels on the bar.</summary>
    public Image EscortObjSprite;

    // It goes on, it goes back, both sides stand at it.
    public SceneNode FrontNode;
    public SceneNode BackNode;
    public SceneNode FightNode;

    protected override void Initialize()
    {
        ShowTime(TimerRoot);
        ShowCountDown();
        ShowState(isFront: false, isBack: false, isFight: false);
    }

    protected void ShowState(bool isFront, bool isBack, bool isFight)
    {
        FrontNode.SetActive(isFront);
        BackNode.SetActive(isBack);
        FightNode.SetActive(isFight);
    }

    protected void ShowPlace(float share)
    {
        RatioSlider.Value = share;
        PutOnWay(EscortObjSprite, share);
    }

    protected static void PutOnWay(Image mark, float share)
    {
        var rectangle = mark.SceneNode.Rectangle!;
        rectangle.AnchorAt(new(share, 0.5f));
    }
}
