namespace Skirmish.Client;

/// <summary>
/// The place where a player was defeated, with a gravestone in the player's skin, and the progress of the rescue by team mates.
/// </summary>
public sealed class DyingPlayerPerformer : ComPerformer<ComDyingPlayer>
{
    public SceneNode GraveNode;
    public string GravePath = "";

    [Optional] public SceneNode? ProgressNode;
    [Optional] public FilledQuad? Ratio;

    private SceneNode? _grave;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        ShowProgress(Com?.Progress ?? 0, Ratio, ProgressNode);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _grave = SkinUtility.AllocPrefab(GravePath, _entity.SkinId, GraveNode);
    }

    protected override void OnUninitialize()
    {
        GameObjectPoolMgr.Recycle(_grave);
        _grave = null;
        base.OnUninitialize();
    }
}
