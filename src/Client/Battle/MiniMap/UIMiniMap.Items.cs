namespace Skirmish.Client;

/// <content>
/// Manages what is displayed on the map: icons that follow entities, markers that their owner positions, and temporary effects.
/// </content>
public sealed partial class UIMiniMap
{
    /// <summary>Indexed by <see cref="MiniMapItemShape"/>.</summary>
    public Sprite[] ShapeSprites;

    public SceneNode ItemRoot;

    /// <summary>Parents of the icons, one for each layer from back to front. Their origin is the map's lower left corner.</summary>
    public Rectangle[] EntityItemRoots;

    /// <summary>The square of the maximum distance in cells at which <see cref="FindProperEntitySingal"/> finds an icon.</summary>
    public float EntitySignalDistThresh = 4;

    private readonly FastList<MiniMapItem> _items = [];
    private readonly FastList<UIMiniMapEntityIcon> _icons = [];

    /// <summary>The icon is removed together with its entity. Returns null if the template does not exist.</summary>
    public UIMiniMapEntityIcon? AddEntityIcon(string? tmpl, Entity ent, int layer = 0)
    {
        var root = EntityItemRoots[Math.Min(layer, EntityItemRoots.Length - 1)];
        var icon = UIMiniMapEntityIcon.Create(tmpl, root.SceneNode, usePool: true);
        if (!icon)
            return null;

        _icons.Add(icon);
        icon.InitEntity(ent, Scale);
        return icon;
    }

    public void RemoveEntityIcon(Entity ent)
    {
        for (var i = 0; i < _icons.Count; i++)
        {
            if (_icons[i].Entity != ent)
                continue;

            RemoveIcon(i);
            return;
        }
    }

    /// <summary>The caller removes the marker by setting <see cref="MiniMapItem.Active"/> to false.</summary>
    public MiniMapItem AddItem(Color col, MiniMapItemShape shape)
    {
        var item = MiniMapItem.Create(ItemRoot, usePool: true)!;
        item.Begin(Scale, col, ShapeSprites[(int)shape]);
        _items.Add(item);
        return item;
    }

    public MiniMapItem AddItem(Vector2 pos, Vector2 size, Color col, MiniMapItemShape shape)
    {
        var item = AddItem(col, shape);
        item.SetPos(pos);
        item.SetSize(size);
        return item;
    }

    /// <summary>Adds an effect, and removes it after <c>t + 1</c> seconds. Returns null if the template does not exist.</summary>
    public SceneNode? AddTempRes(Vector2 pos, string? resPath, float t)
    {
        var effect = GameObjectPoolMgr.Alloc(resPath, ItemRoot, new(pos * Scale, -1), Vector3.One, Quaternion.Identity);
        if (effect)
            AutoDestroyObject.AutoDestroy(effect, t + 1);
        return effect;
    }

    /// <summary>Returns the text for a signal at this position, taken from the nearest icon. Null if there is none.</summary>
    public string? FindProperEntitySingal(Vector2 pos, uint campId)
    {
        var (textKey, minSquaredDistance) = ("", EntitySignalDistThresh);
        foreach (var icon in _icons)
        {
            var key = campId == GameStuff.LockCamp ? icon.SelfSignal : icon.EnemySignal;
            if (key == "" || icon.Entity is not { } entity || !icon.SceneNode.ActiveSelf)
                continue;

            var distance = Vector2.DistanceSquared(entity.Transform2D.Pos.ToVector2(), pos);
            if (distance < minSquaredDistance)
                (textKey, minSquaredDistance) = (key, distance);
        }
        return textKey == "" ? null : Texts.Get(textKey);
    }

    protected override void OnLateUpdate()
    {
        for (var i = _items.Count - 1; i >= 0; i--)
        {
            if (!_items[i].CountDown(Clock.DeltaTime))
                RemoveItem(i);
        }

        for (var i = _icons.Count - 1; i >= 0; i--)
        {
            if (!_icons[i].Refresh())
                RemoveIcon(i);
        }
    }

    private void RemoveItem(int index)
    {
        _items[index].Destroy(usePool: true);
        _items.FastRemoveAt(index);
    }

    private void RemoveIcon(int index)
    {
        _icons[index].UninitEntity();
        _icons[index].Destroy(usePool: true);
        _icons.FastRemoveAt(index);
    }

    private void RemoveAll()
    {
        while (_items.Count > 0)
            RemoveItem(_items.Count - 1);
        while (_icons.Count > 0)
            RemoveIcon(_icons.Count - 1);
    }
}
