/*
 * Mirrors the model to the entity's horizontal direction, and keeps its controller in battle mode
 * from OnInitialize until OnUninitialize.
 */
namespace Skirmish.Client;

/// <summary>The ghost of a dead player. It has no animations except for its direction.</summary>
public sealed class GhostUnitPerformer : EntityPerformer
{
    [Optional] public CharacterSpineCtrl SpineHelper;

    public override void UpdatePresentation()
    {
        var dir = _entity.Transform2D.Direction.ToVector2();
        // An X of 0, straight up or down, counts as facing right.
        SceneNode.LocalScale = new(dir.X < 0 ? -1 : 1, 1, 1);
        SpineHelper.Dir = dir;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!SpineHelper)
            SpineHelper = SceneNode.GetOrAdd<CharacterSpineCtrl>();
    }

    protected override void OnInitialize()
    {
        // A pause left from earlier use would keep the animation's time scale at 0.
        SpineHelper.Paused = false;
        SpineHelper.InBattle = true;
    }

    protected override void OnUninitialize() => SpineHelper.InBattle = false;
}
