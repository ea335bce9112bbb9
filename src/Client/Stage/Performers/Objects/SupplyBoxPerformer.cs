namespace Skirmish.Client;

/// <summary>A box to open: how far that is, and what is to be seen and heard when it gives up what is in it.</summary>
public sealed class SupplyBoxPerformer : ComPerformer<ComSupplyBox>
{
    [Optional] public SceneNode? ProgressNode;
    [Optional] public FilledQuad? Ratio;

    /// <summary>Without one there is no sound either.</summary>
    public string SpawnEffect = "";

    public string SpawnAudio = "";

    [Optional] public ClipPlayer? Anim;

    /// <summary>How the box arrives.</summary>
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

    // The box is gone at once, and with it all that hangs on it.
    private void OnSpawn()
    {
        if (!Ctrl.IsVisable)
            return;

        GameStuff.ShowEffect(SpawnEffect, SceneNode.Position, SceneNode.WorldScale, Quaternion.Identity, EffectTime);
        AudioManager.Instance.PlaySound(SpawnAudio, SceneNode.Position);
    }
}
