namespace Skirmish.Client;

/// <summary>
/// Marks entities outside the screen, such as team mates or the artifact, at its edge. The class that displays entities adds those
/// whose record names an icon.
/// </summary>
public sealed class UIBattleScreenIndicatorCtrl : Component
{
    /// <summary>Radius of a marker in screen units.</summary>
    public const float DefaultRadius = 34;

    private const float BigScale = 1.5f;

    // A marker that avoids another one halves its remaining distance this many times per second.
    private const float HalvesPerSecond = 30;

    /// <summary>Widgets that markers must not cover while they are visible.</summary>
    public SceneNode[] AvoidedWidgets = [];

    // Sorted by priority: markers move out of the way of those before them. Players come last.
    private readonly List<ScreenIndicatorItem> _itemTable = [];

    public void AddEntity(Entity ent, ResMetaPerformer res)
    {
        if (IndexOf(ent) >= 0)
            return;
        var item = new ScreenIndicatorItem(ent, res);
        _itemTable.Insert(item.IsRole ? _itemTable.Count : 0, item);
    }

    public void RemoveEntity(Entity ent)
    {
        var index = IndexOf(ent);
        if (index < 0)
            return;
        RemoveMarker(_itemTable[index]);
        _itemTable.RemoveAt(index);
    }

    private int IndexOf(Entity ent)
    {
        for (var i = 0; i < _itemTable.Count; i++)
        {
            if (_itemTable[i].Entity == ent)
                return i;
        }
        return -1;
    }

    protected override void OnCreate() => ResourceManager.Load(UIBattleScreenIndicator.ResKey);

    protected override void OnLateUpdate() => UpdateItems();

    // Each marker is updated in every second frame, which is smooth enough.
    private void UpdateItems()
    {
        for (var i = 0; i < _itemTable.Count; i++)
        {
            if ((Clock.Frame + i) % 2 == 1)
                Refresh(_itemTable[i]);
        }
    }

    private void Refresh(ScreenIndicatorItem item)
    {
        var offset = default(Vector2);
        var marked = item.Entity.Enabled && item.CheckCamp() && IsOutside(item.Entity, out offset);
        if (marked != item.Active)
            Show(item, marked);
        if (marked)
            Place(item, offset);
    }

    /// <param name="point">Relative to the center of the screen, in screen units.</param>
    private static bool IsOutside(Entity ent, out Vector2 point)
    {
        point = default;
        if (ent.Performer is not { } performer || !BattleCamera.Instance)
            return false;
        var camera = BattleCamera.Instance.CtrlCamera;
        var position = camera.WorldToViewport(performer.Pos) - new Vector3(0.5f);
        point = new Vector2(position.X, position.Y) * Canvas.ScreenSize;
        if (position.X is < -0.5f or >= 0.5f || position.Y >= 0.5f)
            return true;
        // The entity is still visible if only its feet are below the screen.
        return position.Y < -0.5f && camera.WorldToViewport(performer.CenterPos).Y < 0;
    }

    private void Show(ScreenIndicatorItem item, bool shown)
    {
        item.Active = shown;
        if (shown && !item.Indicator)
            CreateMarker(item);
        if (item.Indicator)
            item.Indicator.SceneNode.SetActive(shown);
    }

    private void CreateMarker(ScreenIndicatorItem item)
    {
        item.Indicator = UIBattleScreenIndicator.Create(SceneNode, usePool: true) as UIBattleScreenIndicator;
        if (!item.Indicator)
            return;
        // Draw the markers of players behind all others.
        item.Indicator.SceneNode.Index = item.IsRole ? 0 : int.MaxValue;
        item.Icon = CreateIcon(item.Entity, item.Indicator.SceneNode);
    }

    private static SceneNode? CreateIcon(Entity ent, SceneNode parent)
    {
        var icon = ResourceManagerExt.LoadAndInstantiate(SkinUtility.Find<SceneNode>(ent.Res.PerformerRes.IconPath, ent.SkinId), parent);
        if (ent.Unit is ComPlayerUnit && icon && icon.GetBelow<Image>() is { } portrait)
            portrait.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, ent.GameContext.Options.GetOrgRoleId(ent.ResID));
        return icon;
    }

    private void Place(ScreenIndicatorItem item, Vector2 offset)
    {
        if (!item.Indicator)
            return;
        var scale = item.IsBig ? BigScale : 1;
        var node = item.Indicator.SceneNode;
        var halfSize = node.Rectangle!.Size * scale / 2;
        var edge = ToEdge(offset, Canvas.ScreenSize, scale);
        var freePosition = AvoidWidgets(AvoidMarkers(item, AvoidWidgets(edge, halfSize), halfSize), halfSize);
        item.CoveredArea = Rectangles.Between(freePosition - halfSize, freePosition + halfSize);
        // Each marker is updated in every second frame only, hence the factor 2.
        item.AvoidanceOffset = Vector2.Lerp(
            freePosition - edge, item.AvoidanceOffset, MathF.Pow(0.5f, 2 * Clock.DeltaTime * HalvesPerSecond));
        node.LocalPosition = new(edge + item.AvoidanceOffset, 0);
        node.LocalScale = new(scale);
        item.Indicator.Show(item.Entity.CampId, offset, item.IsBig);
        if (item.Icon)
            item.Icon.ShowCamp(item.Entity.CampId);
    }

    /// <summary>Returns where the line from the screen's center to the point meets the edge, minus the marker's radius.</summary>
    public static Vector2 ToEdge(Vector2 point, Vector2 screen, float scale)
    {
        var radius = screen.Y / 640 * DefaultRadius * scale;
        var limit = screen / 2 - radius * Vector2.Abs(Vector2.Normalize(point));
        var (x, y) = (Math.Abs(point.X), Math.Abs(point.Y));
        return point * (x * limit.Y < limit.X * y ? limit.Y / y : limit.X / x);
    }

    private Vector2 AvoidMarkers(ScreenIndicatorItem item, Vector2 position, Vector2 halfSize)
    {
        foreach (var other in _itemTable)
        {
            if (other == item)
                break;
            if (other.Active)
                position = AvoidMarker(position, halfSize, other.CoveredArea, Canvas.ScreenSize);
        }
        return position;
    }

    /// <summary>
    /// Moves the position along the edge of the screen until it no longer overlaps the other marker. Prefers the nearer side if there is
    /// room.
    /// </summary>
    public static Vector2 AvoidMarker(Vector2 position, Vector2 halfSize, in Rect other, Vector2 screen)
    {
        var occupied = Rectangles.Between(other.Min - halfSize, other.Max + halfSize);
        if (!occupied.Contains(position))
            return position;
        var limit = screen / 2 - halfSize;
        var isAtSide = Math.Abs(position.X) * screen.Y > Math.Abs(position.Y) * screen.X;
        return isAtSide
            ? position with { Y = MovePast(position.Y, occupied.Min.Y, occupied.Max.Y, limit.Y) }
            : position with { X = MovePast(position.X, occupied.Min.X, occupied.Max.X, limit.X) };
    }

    private static float MovePast(float position, float min, float max, float limit) =>
        max > limit || (position < (min + max) / 2 && min >= -limit) ? min : max;

    private Vector2 AvoidWidgets(Vector2 position, Vector2 halfSize)
    {
        var toLocal = SceneNode.ToLocal;
        Span<Vector3> corners = stackalloc Vector3[4];
        foreach (var node in AvoidedWidgets)
        {
            if (!node.Active)
                continue;
            node.Rectangle!.GetWorldCorners(corners);
            var min = Vector3.Transform(corners[0], toLocal).AsVector2() - halfSize;
            var max = Vector3.Transform(corners[2], toLocal).AsVector2() + halfSize;
            position = MoveOutOf(position, Rectangles.Between(min, max));
        }
        return position;
    }

    /// <summary>
    /// Moves the position out of the rectangle toward the center of the screen, horizontally or vertically, whichever is shorter.
    /// </summary>
    public static Vector2 MoveOutOf(Vector2 position, in Rect occupied)
    {
        if (!occupied.Contains(position))
            return position;
        var freePosition = new Vector2(position.X > 0 ? occupied.Min.X : occupied.Max.X, position.Y > 0 ? occupied.Min.Y : occupied.Max.Y);
        var distance = Vector2.Abs(freePosition - position);
        return distance.X < distance.Y ? position with { X = freePosition.X } : position with { Y = freePosition.Y };
    }

    private static void RemoveMarker(ScreenIndicatorItem item)
    {
        if (item.Icon)
            Destroy(item.Icon);
        if (item.Indicator)
            item.Indicator.Destroy(usePool: true);
    }
}
