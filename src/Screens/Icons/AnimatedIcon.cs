namespace Skirmish.Screens;

/// <summary>An icon that can be animated: the frames after "7" are named "7_1", "7_2" and so on.</summary>
public abstract class AnimatedIcon : Component
{
    private const double FrameTime = 0.03;
    private const int MaxFrames = 100;

    private uint? _id;
    private Sprite?[] _frames = [];
    private double _start;

    protected abstract IconSpriteType Kind { get; }

    /// <summary>The default icon, for the id 0.</summary>
    protected abstract uint DefaultId { get; }

    public void Init(uint id)
    {
        id = id == 0 ? DefaultId : id;
        if (_id == id)
            return;
        (_id, _start) = (id, Clock.Time);
        _frames = [IconSpriteManager.Get(Kind, id), .. FindOtherFrames(id)];
        Enabled = _frames.Length > 1;
        SceneNode.Get<Image>()!.Sprite = _frames[0];
    }

    /// <summary>Stops the animation, so that the image can be used for something else.</summary>
    public void Clear() => (_id, _frames, Enabled) = (null, [], false);

    protected override void OnUpdate()
    {
        if (_frames.Length > 1)
            SceneNode.Get<Image>()!.Sprite = _frames[(int)((Clock.Time - _start) / FrameTime) % _frames.Length];
    }

    private IEnumerable<Sprite?> FindOtherFrames(uint id)
    {
        for (var i = 1; i < MaxFrames && IconSpriteManager.Has(Kind, $"{id}_{i}"); i++)
            yield return IconSpriteManager.Get(Kind, $"{id}_{i}");
    }
}

public sealed class UIPortraitCtrl : AnimatedIcon
{
    protected override IconSpriteType Kind => IconSpriteType.PlayerPortrait;
    protected override uint DefaultId => 1;
}

public sealed class UIPictureFrameCtrl : AnimatedIcon
{
    protected override IconSpriteType Kind => IconSpriteType.PlayerPortraitBorder;
    protected override uint DefaultId => 1000;
}
