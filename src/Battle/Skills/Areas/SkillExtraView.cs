namespace Skirmish.Battle;

/// <summary>Reveals the bushes around its owner to the owner's team, while the owner is alive.</summary>
[ResMeta(typeof(SkillExtraViewMeta))]
public sealed class SkillExtraView : PassiveSkill, IAuras
{
    private IVisual? _circle;

    public string AurasEffect => Meta.Effect;
    public long Radius => Meta.Radius;
    public bool IsShown { get; private set; }

    private SkillExtraViewMeta Meta => (SkillExtraViewMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupArtRes(Meta.Effect, skinId, 1);
    }

    protected override void OnUninitialize()
    {
        _circle?.Release();
        _circle = null;
    }

    protected override void UpdateReady()
    {
        if (Entity.Unit is { IsAlive: true })
            ChangeState(SkillState.Using);
    }

    protected override void EnterUsing() => ShowCircle(true);
    protected override void ExitUsing() => ShowCircle(false);

    protected override void UpdateUsing()
    {
        if (Entity.Unit is { IsAlive: true })
            RevealBushes();
        else
            ChangeState(SkillState.Ready);
    }

    private void ShowCircle(bool isShown)
    {
        IsShown = isShown;
        if (Meta.Effect.Length > 0)
            _circle ??= BattleHost.View.Attach(this);

        _circle?.Changed();
    }

    private void RevealBushes()
    {
        var pos = Entity.Transform2D.Pos;
        var cells = Entity.GameContext.Map.GetRect(
            FixedMath.FixToInt(pos.x - Radius), FixedMath.FixToInt(pos.y - Radius),
            FixedMath.FixToInt(pos.x + Radius) + 1, FixedMath.FixToInt(pos.y + Radius) + 1);
        foreach (var grid in cells)
        {
            if ((grid.Mask & PhysicsLayer.Bush) != 0 && GetSqrDistance(pos, grid) <= FixedMath.FixSquare(Radius))
                grid.HiddenLayer?.ActiveCamp(Entity.CampId);
        }
    }

    /// <summary>Measured to the nearest edge of the cell.</summary>
    private static long GetSqrDistance(Vector2d pos, MapGrid grid) =>
        FixedMath.FixSquare(GetGap(pos.x, grid.X)) + FixedMath.FixSquare(GetGap(pos.y, grid.Y));

    private static long GetGap(long pos, int cell)
    {
        var ownCell = FixedMath.FixToInt(pos);
        return cell < ownCell ? pos - FixedMath.IntToFix(cell + 1)
            : cell > ownCell ? FixedMath.IntToFix(cell) - pos
            : 0;
    }
}

public class SkillExtraViewMeta
{
    public long Radius = 2_000_000;
    public string Effect = "";
}
