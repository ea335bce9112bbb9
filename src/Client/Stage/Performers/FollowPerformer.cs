namespace Skirmish.Client;

/// <summary>Keeps an entity at the displayed position of another one: that to which it is bound, or else its owner.</summary>
public sealed class FollowPerformer : EntitySubPerformer, IPresentationUpdator
{
    private ComBinder? _binder;

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }

    public void UpdatePresentation()
    {
        if (_entity?.Performer is not { } follower || (_binder?.Target ?? _entity.DirectOwner)?.Performer is not { } leader)
            return;

        var ground = leader.CurPos.Flat - new Vector2(0, leader.CurHeightPos);
        follower.Pos = SceneUtility.LogicToScenePos(ground, follower.CurHeightPos);
    }

    protected override void OnInitialize() => _binder = _entity.GetComponent<ComBinder>();

    protected override void OnUninitialize() => _binder = null;

    protected override void OnEnable() => GameStuff.AddPresentationUpdator(this);

    protected override void OnDisable() => GameStuff.RemovePresentationUpdator(this);
}
