namespace Skirmish.Client;

/// <summary>A marker on the minimap. Position and size are in cells.</summary>
[ResourceConfig("UI/Battle/Minimap/Marker")]
public sealed class MiniMapItem : PrefabInstance<MiniMapItem>
{
    public Image Image;

    private float _scale;

    /// <summary>Setting this to false returns the marker to the pool.</summary>
    public bool Active { get; set; }

    /// <summary>Seconds until the marker is removed automatically; 0 for never.</summary>
    public float AutoDeactiveTime { get; set; }

    public void Begin(float scale, Color color, Sprite sprite)
    {
        _scale = scale;
        Active = true;
        AutoDeactiveTime = 0;
        SetColor(color);
        SetSprite(sprite);
        SetRot(0);
    }

    public void SetPos(Vector2 pos) => SceneNode.LocalPosition = new(pos * _scale, 0);
    public void SetSize(Vector2 size) => Image.SceneNode.Rectangle!.SizeDelta = size * _scale;

    /// <summary>In degrees.</summary>
    public void SetRot(float rot) => SceneNode.LocalAngle = rot;
    public void SetColor(Color color) => Image.Color = color;
    public void SetSprite(Sprite sprite) => Image.Sprite = sprite;

    /// <summary>Returns false if the marker has to be removed.</summary>
    public bool CountDown(float seconds)
    {
        if (Active && AutoDeactiveTime > 0)
        {
            AutoDeactiveTime -= seconds;
            Active = AutoDeactiveTime > 0;
        }
        return Active;
    }
}
