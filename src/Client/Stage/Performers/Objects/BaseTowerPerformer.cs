/*
 * Animates a tower or base in two independent ways. Each presentation update reads the AI state
 * and raises or lowers the model step by step, with a slight bobbing while it is active.
 * ShowExplode starts a routine that plays two explosions and then hides the model and its shadow.
 */
using System.Collections;

namespace Skirmish.Client;

/// <summary>A tower or a base. Floats above the ground while it moves or attacks.</summary>
public sealed class BaseTowerPerformer : EntityPerformer
{
    private const float FloatHeight = 0.5f;
    private const float ExplosionTime = 4, SecondExplosionDelay = 1.5f;

    [Optional] public SceneNode? HeightNode;
    [Optional] public SceneNode? FloatNode;

    /// <summary>Shown while the tower moves or attacks.</summary>
    [Optional] public SceneNode? MoveNode;

    public string ExplodeEffect1 = "AbRes/Weather/baozha";
    public string ExplodeEffect2 = "AbRes/Weather/tower_dead";
    public string ExplodeAudio = "";

    public override void Warmup()
    {
        Warmupper.WarmupArtRes([ExplodeEffect1, ExplodeEffect2], 0);
        Warmupper.WarmupAudio(ExplodeAudio);
    }

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        var active = _entity.Unit is ComBaseUnit { AiState: AiState.Move or AiState.Attack };
        var height = HeightNode ? HeightNode.LocalPosition.Y : 0;
        // The height changes by one unit per second, so the full 0.5 takes half a second. The
        // limits stop it from overshooting in a long frame.
        Show(active, active ? Math.Min(height + Clock.DeltaTime, FloatHeight) : Math.Max(height - Clock.DeltaTime, 0));
        if (FloatNode)
            FloatNode.LocalPosition = new(0, active ? MathF.Sin(3 * (float)Clock.RealTime) * 0.02f : 0, 0);
    }

    /// <summary>Starts the explosion and returns its length in seconds.</summary>
    public float ShowExplode()
    {
        // The routine runs on its own, so the caller gets the length at once and has to wait for
        // it itself.
        StartRoutine(Explode());
        return ExplosionTime;
    }

    protected override void OnInitialize()
    {
        // Sets the final height directly, so a tower that is already moving does not first rise
        // from the ground.
        var moves = _entity.Movable is { IsMoving: true };
        Show(moves, moves ? FloatHeight : 0);
    }

    private void Show(bool active, float height)
    {
        if (MoveNode)
            MoveNode.SetActive(active);
        if (HeightNode)
            HeightNode.LocalPosition = HeightNode.LocalPosition with { Y = height };
    }

    private IEnumerator Explode()
    {
        // Position and winner are read before the wait, so both explosions use the same values
        // even if the entity changes in between.
        var pos = SceneUtility.LogicToScenePos(_entity.Transform2D.BodyCenterPos);
        var winner = GameCommon.OtherCamp(_entity.CampId);
        FinishEffect.Show(ExplodeEffect1, pos, 1, winner, 5);
        AudioManager.Instance.PlaySound(ExplodeAudio, pos);
        GameWorld.Instance.GameCamera.AddShake(0.2f, 2);
        yield return Wait.Seconds(SecondExplosionDelay);

        FinishEffect.Show(ExplodeEffect2, pos, 3, winner, 2);
        SceneNode.SetActive(false);
        if (Ctrl.ShadowNode)
            Ctrl.ShadowNode.SetActive(false);
    }
}
