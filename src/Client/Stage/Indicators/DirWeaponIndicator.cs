/*
 * Draws where a weapon will shoot: a strip per projectile, or a sector for a single cast with an
 * angle. UpdateWeapon of the base class stores _weapon and _axis, then calls OnInitWeapon when the
 * weapon changes and OnUpdateWeapon while there is one. The update places the indicator, turns
 * RotNode to the target or else to the stick's aim, and leaves the rest to ShowSector or ShowFan.
 * Strips stay in _itemList across weapons; ShowStrips only adds, shows or hides them.
 */
namespace Skirmish.Client;

/// <summary>Shows a strip for each projectile of a weapon, or a sector, in the colour of the targeted side.</summary>
public sealed class DirWeaponIndicator : WeaponIndicator
{
    /// <summary>Rotated to the aim. Parent of the strips.</summary>
    public SceneNode RotNode;
    [Optional] public SceneNode? RadiusNode;
    public SectorMesh Sector;

    /// <summary>The template of the strips.</summary>
    public WeaponIndicatorDirItem DirItemTmpl;

    private readonly List<WeaponIndicatorDirItem> _itemList = [];
    private readonly List<CampColorizer> _itemCols = [];
    private CampColorizer? _sectorCol;

    /// <summary>
    /// A lone strip can't show a spread, since Fan.Of returns zero angles for fewer than two
    /// strips, so one cast with an angle is drawn as a sector.
    /// </summary>
    private static bool IsSector(Weapon weapon) => weapon.CastCount == 1 && weapon.CastAngle > 0;

    protected override void OnCreate()
    {
        DirItemTmpl.SceneNode.SetActive(false);
        _sectorCol = Sector.SceneNode.Get<CampColorizer>();
    }

    protected override void OnInitWeapon()
    {
        var isSector = IsSector(_weapon!);
        Sector.SceneNode.SetActive(isSector);
        // Zero hides the strips left over from the previous weapon.
        ShowStrips(isSector ? 0 : _weapon!.CastCount);
    }

    protected override void OnUpdateWeapon()
    {
        var weapon = _weapon!;
        // Has to come before DirectionTo, which measures from this node's position.
        Follow(weapon);
        RotNode.SetActive(_axis != Vector2.Zero);
        if (_axis == Vector2.Zero)
            return;

        var range = Math.Max(0.5f, weapon.Distance);
        if (RadiusNode)
            RadiusNode.LocalScale = AimUnits.FlatScale(range);

        var target = weapon.FindAimedTarget(new(_axis));
        var camp = (target ?? weapon.Entity).CampId;
        RotNode.AlignUpTo(target == null ? _axis : DirectionTo(target, weapon));
        if (IsSector(weapon))
            ShowSector(weapon, camp);
        else
            ShowFan(weapon, range, camp);
    }

    private Vector2 DirectionTo(Entity target, Weapon weapon)
    {
        var aim = weapon.AttackBody && target.Performer is { } performer ? performer.CenterPos : target.GetCurrentDisplayPos();
        return (aim - SceneNode.Position).Flat;
    }

    private void ShowSector(Weapon weapon, uint camp)
    {
        Sector.Angle = weapon.Degrees;
        if (_sectorCol)
            _sectorCol.CampId = camp;
    }

    private void ShowFan(Weapon weapon, float range, uint camp)
    {
        var count = weapon.CastCount;
        ShowStrips(count);
        // Three strips over 30 degrees and a width of 1 get the angles -15, 0 and 15 and the
        // offsets -0.5, 0 and 0.5.
        var fan = Fan.Of(count, weapon.Degrees, FixedMath.FixToFloat(weapon.CastWidth));
        for (var i = 0; i < count; i++)
        {
            var strip = _itemList[i];
            strip.SceneNode.LocalPosition = new(fan.OffsetAt(i), 0, 0);
            strip.SceneNode.LocalAngle = fan.AngleAt(i);
            strip.InitSize(new(Math.Max(0.5f, weapon.Width), range));
            // The strips are copies of one template, so if it has no colorizer, _itemCols stays
            // empty and the colour is skipped.
            if (i < _itemCols.Count)
                _itemCols[i].CampId = camp;
        }
    }

    /// <summary>Shows this number of strips. Creates missing ones and hides the rest.</summary>
    private void ShowStrips(int count)
    {
        while (_itemList.Count < count)
        {
            var node = DirItemTmpl.SceneNode.Copy();
            node.SetParent(RotNode);
            var strip = node.Get<WeaponIndicatorDirItem>()!;
            _itemList.Add(strip);
            if (strip.SceneNode.Get<CampColorizer>() is { } colorizer)
                _itemCols.Add(colorizer);
        }
        for (var i = 0; i < _itemList.Count; i++)
            _itemList[i].SceneNode.SetActive(i < count);
    }
}
