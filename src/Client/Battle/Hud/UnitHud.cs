namespace Skirmish.Client;

/// <summary>
/// The bar over a unit: health with a trail for recent damage, shield, name, ammunition and level. The class that displays the unit
/// takes a bar from the pool, initializes it, and updates it while the unit is visible.
/// </summary>
public sealed partial class UnitHud : PrefabInstance<UnitHud>
{
    /// <summary>Template paths, indexed by <see cref="HudType"/>.</summary>
    public static readonly string[] HudRes =
        ["AbRes/Common/UnitHud", "AbRes/Common/UnitHud_1", "AbRes/Common/UnitHud_2", "AbRes/Common/UnitHud_3"];

    // Speed of the trail for recent damage, in lengths of the bar per second.
    private const float TrailPerSecond = 2;

    public SceneNode HpNode;
    [Optional] public ClipPlayer? HpHurtAnim;
    public FilledSprite SmoothHpRatio;
    [Optional] public FilledSprite? ShieldRatio;
    public FilledSprite HpRatio;

    /// <summary>Divides the bar into segments of <see cref="HpPerTile"/> hit points.</summary>
    [Optional] public TiledSprite? HpTile;
    public float HpPerTile = 50;

    /// <summary>Hides the bar while the unit has full health.</summary>
    public bool AutoHideHpBar;

    private ComGameUnit? _unit;

    /// <summary>The colour of an entity's side, relative to the local player.</summary>
    public static Color GetColor(Entity? ent)
    {
        var colors = GameConfig.Instance.UICampColor;
        if (ent == null || ent.CampId == 0)
            return colors.MidCamp;
        if (ent.OwnerPlayer != null && ent.OwnerPlayer == GameStuff.HostPlayer)
            return colors.Self;
        return ent.CampId == GameStuff.HostCamp ? colors.SelfCamp : colors.EnemyCamp;
    }

    public void Initialize(Entity ent)
    {
        _unit = ent.Unit;
        _dirty = true;
        _offset = 0;
        _attackerMarkEndTime = 0;
        if (NameNode && _unit is ComPlayerUnit)
            PlayerBars.Add(this);
        _playHurtAnim = _unit is ComPlayerUnit && ent.OwnerPlayer != null && ent.OwnerPlayer == GameStuff.HostPlayer;
        if (_playHurtAnim)
            _unit!.SufferCallback += OnSuffer;
    }

    public void Unitialize()
    {
        if (_playHurtAnim)
        {
            _unit!.SufferCallback -= OnSuffer;
            ResetHurtAnim();
            _playHurtAnim = false;
        }
        _lost.Detach(LostNode);
        _gained.Detach(GainedNode);
        PlayerBars.Remove(this);
        _unit = null;
    }

    public void UpdatePresentation()
    {
        if (_unit == null)
            return;

        var ent = _unit.Entity;
        if (_dirty || ent.CampId != _campId)
            ShowSide(ent, ent.GetOwnerEntity());
        ShowHealth(Float(_unit.HpAttr.Value), Float(_unit.HpAttr.MaxValue), Float(_unit.ShieldVal));
        ShowUltimate(ent);
        ShowMagazine(ent);
        ShowLevel(ent);
        UpdateHitDisplay();
    }

    private static float Float(long val) => FixedMath.FixToFloat(val);

    private void ShowHealth(float hp, float max, float shield)
    {
        var shown = hp > 0 && !(AutoHideHpBar && hp == max);
        HpNode.SetActive(shown);
        if (!shown)
            return;

        var total = max + shield;
        var filledRatio = (hp + shield) / total;
        HpRatio.SetRatio(ShieldRatio ? hp / total : filledRatio);
        if (ShieldRatio)
            ShieldRatio.SetRatio(filledRatio);

        var step = TrailPerSecond * Clock.DeltaTime;
        SmoothHpRatio.SetRatio(Math.Clamp(filledRatio, SmoothHpRatio.Ratio - step, SmoothHpRatio.Ratio + step));
        if (HpTile)
        {
            HpTile.SetTileCnt(total / HpPerTile);
            HpTile.SetRatio(filledRatio);
        }
    }
}
