namespace Skirmish.Screens;

/// <summary>Drives the image of its node with an icon that may move: behind "7" come "7_1", "7_2" and so on, if there are any.</summary>
public abstract class MovingIcon : Component
{
    private const double FrameTime = 0.03;
    private const int MostFrames = 100;

    private uint? _id;
    private Sprite?[] _frames = [];
    private double _start;

    protected abstract IconSpriteType Kind { get; }

    /// <summary>Whoever has chosen none has this one.</summary>
    protected abstract uint Usual { get; }

    public void Init(uint id)
    {
        id = id == 0 ? Usual : id;
        if (_id == id)
            return;
        (_id, _start) = (id, Clock.Time);
        _frames = [IconSpriteManager.Get(Kind, id), .. FindFurther(id)];
        Enabled = _frames.Length > 1;
        SceneNode.Get<Image>()!.Sprite = _frames[0];
    }

    /// <summary>For an image that shows something else from now on.</summary>
    public void Clear() => (_id, _frames, Enabled) = (null, [], false);

    protected override void OnUpdate()
    {
        if (_frames.Length > 1)
            SceneNode.Get<Image>()!.Sprite = _frames[(int)((Clock.Time - _start) / FrameTime) % _frames.Length];
    }

    private IEnumerable<Sprite?> FindFurther(uint id)
    {
        for (var i = 1; i < MostFrames && IconSpriteManager.Has(Kind, $"{id}_{i}"); i++)
            yield return IconSpriteManager.Get(Kind, $"{id}_{i}");
    }
}

public sealed class UIPortraitCtrl : MovingIcon
{
    protected override IconSpriteType Kind => IconSpriteType.PlayerPortrait;
    protected override uint Usual => 1;
}

public sealed class UIPictureFrameCtrl : MovingIcon
{
    protected override IconSpriteType Kind => IconSpriteType.PlayerPortraitBorder;
    protected override uint Usual => 1000;
}
