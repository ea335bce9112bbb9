using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows the object to push, its path to the goal, and the spawn area.</summary>
/// <param name="keepInstruction">If true, the instruction stays visible until the goal was shown.</param>
/// <param name="goalTime">Seconds for which the goal is shown.</param>
public abstract class GssPushing(bool keepInstruction, float goalTime) : GameStartScenario
{
    private const string PathEffectRes = "AbRes/Effects/escort_path_effect";
    private const float MaxRunSeconds = 3;
    private const float MinSpeed = 15;

    /// <summary>Minimum margin around the path.</summary>
    private static readonly Vector2 Margin = new(2, 3);

    private SceneNode? _pathEffect;

    /// <summary>Text key of the instruction.</summary>
    protected abstract string Target { get; }

    protected abstract Entity? PushedObject { get; }
    protected abstract Entity? Goal { get; }

    /// <summary>Returns the path along which the own side pushes the object.</summary>
    protected abstract GridPath GetGridPath();

    protected override IEnumerator RunCoroutine()
    {
        if (PushedObject is not { } pushed)
            yield break;

        LookAt(pushed.Transform2D.Pos, 0);
        UIBattleFlyTips.Show(Texts.Get(Target), 0);
        yield return Wait.Seconds(1.5f);

        Blink(pushed, 0.1f, 1.5f);
        yield return Wait.Seconds(2.5f);

        var positions = GetPositions(pushed);
        var fits = ShowWholePath(positions);
        yield return Wait.Seconds(1.5f);

        if (!keepInstruction)
            UIBattleFlyTips.Hide();
        yield return MoveEffectAlong(positions, follows: !fits);

        UIBattleFlyTips.Hide();
        LookHome(0.5f);
        yield return Wait.Seconds(1);
    }

    protected override void OnStop()
    {
        RemoveEffect();
        base.OnStop();
    }

    private List<Vector3> GetPositions(Entity pushed)
    {
        List<Vector3> positions = [new(pushed.Transform2D.Pos.ToVector2(), 0)];
        var path = GetGridPath();
        for (var node = path; node != null; node = node.Next)
            positions.Add(new(node.Pos.x + 0.5f, node.Pos.y + 0.5f, 0));
        path.UnlinkAndRecycleList();
        return positions;
    }

    /// <summary>Shows the whole path if it fits on the screen, or else its beginning. Returns whether it fits.</summary>
    private bool ShowWholePath(List<Vector3> positions)
    {
        var (min, max) = (positions.Aggregate(Vector3.Min).Flat, positions.Aggregate(Vector3.Max).Flat);
        var (halfExt, maxHalfExt) = ((max - min) / 2 + Margin, GameWorld.Instance.GameCamera.MaxHalfExt);
        var fits = halfExt.X <= maxHalfExt.X && halfExt.Y <= maxHalfExt.Y;
        LookAt(new Vector2d(fits ? (min + max) / 2 : positions[0].Flat), 0.5f, fits ? halfExt : maxHalfExt);
        return fits;
    }

    private IEnumerator MoveEffectAlong(List<Vector3> positions, bool follows)
    {
        _pathEffect = ResourceManagerExt.LoadAndInstantiate(PathEffectRes, GameStuff.DynRoot);
        if (!_pathEffect)
            yield break;

        var length = positions.Zip(positions.Skip(1), Vector3.Distance).Sum();
        var speed = Math.Max(length / MaxRunSeconds, MinSpeed);
        ObjectPathMover.StartMove(_pathEffect, positions, speed);
        for (var remainingTime = length / speed; remainingTime > 0; remainingTime -= Clock.DeltaTime)
        {
            if (follows)
                LookAt(new Vector2d(_pathEffect.Position.Flat), 0.5f, GameWorld.Instance.GameCamera.MaxHalfExt);
            yield return null;
        }
        yield return Wait.Seconds(0.5f);

        RemoveEffect();
        Blink(Goal, 0.1f, 1.5f);
        yield return Wait.Seconds(goalTime);
    }

    private void RemoveEffect()
    {
        EngineObject.Destroy(_pathEffect);
        _pathEffect = null;
    }
}
