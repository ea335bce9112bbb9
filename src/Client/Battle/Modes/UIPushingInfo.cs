namespace Skirmish.Client;

/// <summary>The panel of modes in which an object is pushed: its position, its direction, and the time.</summary>
public abstract class UIPushingInfo<T> : UIModeInfo<T> where T : UIPushingInfo<T>
{
    public SceneNode TimerRoot;

    /// <summary>The bar stands for the whole path.</summary>
    public Slider RatioSlider;

    /// <summary>The object's icon, which moves along the bar.</summary>
    public Image EscortObjSprite;

    // Shown while the object moves forward, while it moves back, and while both sides are next to it.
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

    protected void ShowProgress(float progress)
    {
        RatioSlider.Value = progress;
        PlaceOnBar(EscortObjSprite, progress);
    }

    protected static void PlaceOnBar(Image mark, float progress)
    {
        var rectangle = mark.SceneNode.Rectangle!;
        rectangle.AnchorAt(new(progress, 0.5f));
    }
}
