using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows the enemy's base, and then moves the camera along the paths of both bases to the own base.</summary>
[GameMode(GameMode.Dota)]
public sealed class GssCtrlDota : GameStartScenario
{
    private const float MaxRunSeconds = 3;
    private const float MinSpeed = 15;

    protected override IEnumerator RunCoroutine()
    {
        var battle = (DotaModeContext)GameStuff.GameContext!;
        var (enemyBase, ownBase) = (battle.GetCampBaseEntity(EnemyCamp)!, battle.GetCampBaseEntity(OwnCamp)!);
        LookAt(enemyBase.Transform2D.Pos, 0, MediumView);
        UIBattleFlyTips.Show(Texts.Get("GameTargetTips_1"), 3.5f);
        yield return Wait.Seconds(1.5f);
        Blink(enemyBase, 0.1f, 1.5f);
        yield return Wait.Seconds(2.5f);

        var path = GetPath(enemyBase, ownBase);
        foreach (var point in GetPosByTime(path, Math.Max(GetLength(path) / MaxRunSeconds, MinSpeed)))
        {
            LookAt(new Vector2d(point), 0.5f, MediumView);
            yield return null;
        }

        LookAt(ownBase.Transform2D.Pos, 0.5f, MediumView);
        yield return Wait.Seconds(0.5f);
        LookAt(Map.GetBornPointCenter(OwnCamp), 0.5f, MediumView);
        yield return Wait.Seconds(1);
    }

    /// <summary>
    /// Returns one position per rendered frame on the path from the first node to the last. The speed is in cells per second of real
    /// time.
    /// </summary>
    public static IEnumerable<Vector2> GetPosByTime(IReadOnlyList<Vector2> nodes, float speed)
    {
        var (lastTime, distance) = (Clock.RealTime, 0f);
        for (var i = 1; i < nodes.Count; i++)
        {
            var length = Vector2.Distance(nodes[i - 1], nodes[i]);
            while (distance < length)
            {
                yield return Vector2.Lerp(nodes[i - 1], nodes[i], distance / length);
                distance += (float)(Clock.RealTime - lastTime) * speed;
                lastTime = Clock.RealTime;
            }
            distance -= length;
        }

        if (nodes.Count > 0)
            yield return nodes[^1];
    }

    /// <summary>Joins the path of the first base and the reversed path of the other one.</summary>
    private static List<Vector2> GetPath(Entity from, Entity to) =>
    [
        from.Transform2D.Pos.ToVector2(), .. PathOf(from), .. PathOf(to).Reverse(), to.Transform2D.Pos.ToVector2(),
    ];

    private static IEnumerable<Vector2> PathOf(Entity entity) =>
        (entity.Unit as ComBaseUnit)?.Path?.NodeList.Select(cell => new Vector2(cell.x + 0.5f, cell.y + 0.5f)) ?? [];

    private static float GetLength(List<Vector2> path) => path.Zip(path.Skip(1), Vector2.Distance).Sum();
}
