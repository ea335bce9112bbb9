/*
 * Polls the component's progress to drive the circle and the hand, and plays an effect on the
 * entity's scale node when the component reports a spawn.
 */
namespace Skirmish.Client;

/// <summary>A spawner of entities. Shows the time until the next spawn as a filled circle and as a clock hand.</summary>
public sealed class SpawnerPerformer : ComPerformer<ComSpawner>
{
    [Optional] public FilledQuad? Ratio;
    [Optional] public SceneNode? RotNode;

    public string SpawnEffect = "";

    public override void Warmup() => Warmupper.WarmupArtRes(SpawnEffect, 0, 1);

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        var progress = Com?.Progress ?? 0;
        ShowProgress(progress, Ratio);
        // Negative angles turn clockwise: progress 0.25 gives a quarter turn.
        if (RotNode)
            RotNode.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Tau * FixedMath.FixToFloat(progress));
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        if (SpawnEffect != "")
            Com?.SpawnCallback += OnSpawn;
    }

    protected override void OnUninitialize()
    {
        // Does nothing if OnInitialize did not subscribe because SpawnEffect is empty.
        Com?.SpawnCallback -= OnSpawn;
        base.OnUninitialize();
    }

    private void OnSpawn(Entity entity) => GameStuff.ShowEffect(SpawnEffect, _entity.Performer!.ScaleNode, EffectTime);
}
