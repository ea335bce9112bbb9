/*
 * Drives a base through the AI states Idle, Move and Attack. BeginMove leaves Idle only if a path
 * was found at initialization. AiUpdateMove goes on to Attack when the path move has ended, and
 * AiUpdateAttack then chases targets, which PriorityEnemyFilter limits to bases of other camps.
 */
namespace Skirmish.Battle;

/// <summary>The base of a team. When the mode starts it, it follows its path towards the enemy, and then fights other bases.</summary>
[ResMeta(typeof(BaseUnitMeta))]
[DynMeta(typeof(BaseDynData))]
public class ComBaseUnit : ComGameUnit
{
    private const string IdleAnim = "idle";
    private const string StandingAnim = "idle01";

    private static readonly AnimPlayInfo ChangeAnim = new() { Name = "change" };

    public GridPathInfo? Path { get; private set; }

    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Base | UnitTypeFlag.Building;

    public void ChangeShape() => Entity.View.PlayAnim(ChangeAnim);

    public void BeginMove()
    {
        if (Path != null)
            ChangeAiState(AiState.Move);
    }

    public static bool UnitFilter(ComGameUnit? unit) => unit is ComBaseUnit;

    protected override void OnUnitInitialize(EntityCreateInfo createInfo) =>
        Path = Entity.GameContext.Map.GetGridPath(createInfo.GetMeta<BaseDynData>()?.PathId ?? 0);

    protected override void RefreshSoldierBuff()
    {
        // Outside Idle the buff must stay off, as AiExitIdle has left it.
        if (AiState == AiState.Idle)
            base.RefreshSoldierBuff();
    }

    protected override void AiEnterIdle() => Entity.View.AddAnimOverride(StandingAnim, IdleAnim);

    protected override void AiExitIdle()
    {
        SetSoldierBuff(false);
        Entity.View.RemoveAnimOverride(StandingAnim, IdleAnim);
    }

    protected override void AiEnterMove()
    {
        // Affects the spawners of the whole map, not only those of this team.
        Entity.GameContext.Map.DisableAllSpawner();
        if (Path != null)
            Move?.GridPathMove(Path, PathStopDist, PathRepathDist, false);
    }

    protected override void AiUpdateMove()
    {
        // MoveMode.None means that the path move is over. Without a path or a Move component there
        // is nothing to wait for.
        if (Path == null || Move == null || Move.MoveMode == MoveMode.None)
            ChangeAiState(AiState.Attack);
    }

    protected override void AiUpdateAttack()
    {
        if (RefreshAttackTarget(Entity.Transform2D.Pos) is { } target && Entity.WeaponCtrl is { CurrentWeapon: { } weapon } weapons)
            AttackWithWeapon(weapons, weapon, target.Entity, mayChase: true);
    }

    protected override void AiExitAttack() => Move?.StopMove();

    /// <summary>
    /// Returns -1 to reject an entity. Accepted bases all get minPriority, so none is preferred
    /// here.
    /// </summary>
    protected override int PriorityEnemyFilter(Entity ent, int minPriority) =>
        ent.CampId != Entity.CampId && UnitFilter(ent.Unit) && CheckSelection(ent) ? minPriority : -1;
}
