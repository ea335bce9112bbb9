namespace Skirmish.Client;

/// <summary>A box that players open: its progress, and the effects when it releases its content.</summary>
public sealed class SupplyBoxPerformer : ComPerformer<ComSupplyBox>
{
    [Optional] public SceneNode? ProgressNode;
    [Optional] public FilledQuad? Ratio;

    /// <summary>If empty, the sound is not played either.</summary>
    public string SpawnEffect = "";

    public string SpawnAudio = "";

    [Optional] public ClipPlayer? Anim;

    /// <summary>The clip for the arrival of the box.</summary>
    public string SpawnClip = "";

    public override void Warmup()
    {
        Warmupper.WarmupArtRes(SpawnEffect, 0, 1);
        Warmupper.WarmupAudio(SpawnAudio);
    }

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        ShowProgress(Com?.Progress ?? 0, Ratio, ProgressNode);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        if (SpawnEffect != "")
            Com?.SpawnCallback += OnSpawn;
        if (Anim && SpawnClip != "")
            Anim.Replay(SpawnClip);
    }

    protected override void OnUninitialize()
    {
        Com?.SpawnCallback -= OnSpawn;
        base.OnUninitialize();
    }

    // The effect is not attached to the box, because the box is destroyed immediately.
    private void OnSpawn()
    {
        if (!Ctrl.IsVisable)
            return;

        GameStuff.ShowEffect(SpawnEffect, SceneNode.Position, SceneNode.WorldScale, Quaternion.Identity, EffectTime);
        AudioManager.Instance.PlaySound(SpawnAudio, SceneNode.Position);
    }
}
